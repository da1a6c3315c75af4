#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// Points that were paid out, or an invitation code that was used.
class SubmitScoreNet : public ModelBase {
    RECORD(SubmitScoreNet)
    FIELD(int, Type, "type") // 5: paid out
    FIELD(int, Score, "score")
    FIELD(std::string, InviteCode, "inviteCode")
};
