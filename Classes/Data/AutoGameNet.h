#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// Whether a seat plays by itself.
class AutoGameNet : public ModelBase {
    RECORD(AutoGameNet)
    FIELD(int, PlayerNum, "playerNum") // the server fills it in
    FIELD(int, AutoStates, "autoStates") // 1 or 0
};
