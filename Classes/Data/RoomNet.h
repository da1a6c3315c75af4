#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// The room that was entered.
class RoomNet : public ModelBase {
    RECORD(RoomNet)
    FIELD(std::string, RoomCode, "roomCode") // what friends type to join
    FIELD(int, RoomIndex, "roomIndex")
};
