#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// Invites a buddy into this player's room.
class InviteFriendInfo : public ModelBase {
    RECORD(InviteFriendInfo)
    FIELD(int, GameType, "gameType")
    FIELD(std::string, Id, "id")
    FIELD(std::string, FaceBookId, "faceBookId")
    FIELD(int, FlyType, "flyType", Initially(1)) // the rules: EM_PLAY_MODE
};
