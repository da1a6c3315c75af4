#pragma once

#include "Data/TableRow.h"

// One chest that activity points open.
class ActiveInfo : public ModelBase {
    RECORD(ActiveInfo)
    FIELD(int, Id, "id") // 1 to 5 for the day, 6 to 8 for the week
    FIELD(std::string, Name, "name")
    FIELD(int, Type, "type") // 1 points of the day, 2 of the week
    FIELD(int, TargetValue, "targetValue") // points
    FIELD(int, Reward1, "reward1") // coins
    FIELD(int, Reward2, "reward2")
    COLUMNS("id", "name", "type", "targetValue", "reward1", "reward2")
};
