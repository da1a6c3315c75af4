#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// An invitation from a buddy.
class InviteNet : public ModelBase {
    RECORD(InviteNet)
    FIELD(std::string, Name, "name")
    FIELD(int, GameType, "gameType")
    FIELD(std::string, RoomCode, "roomCode")
    FIELD(std::string, FaceBookId, "faceBookId")
    FIELD(int, IsInitiator, "initiator")
    FIELD(std::string, Head, "head")
    FIELD(std::string, HeadUrl, "headUrl")
    FIELD(int, HeadBoxId, "headBoxId") // avatar frame
    FIELD(int, RoomIndex, "roomId")
    FIELD(int, EntryNum, "cost") // coins to enter
    FIELD(int, FlyType, "flyType", Initially(1)) // the rules: EM_PLAY_MODE
};
