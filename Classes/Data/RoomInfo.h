#pragma once

#include "Data/TableRow.h"

// One stake of the online matches.
class RoomInfo : public ModelBase {
    RECORD(RoomInfo)
    FIELD(int, Id, "id")
    FIELD(int, PlayerCount, "playerCount")
    FIELD(int, Index, "index") // the level of the stake, from 1
    FIELD(int, Cost, "cost") // coins to enter
    FIELD(int, Add, "add") // what the prizes are reckoned from
    COLUMNS("id", "playerCount", "index", "cost", "add")
};
