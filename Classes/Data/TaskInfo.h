#pragma once

#include "Data/TableRow.h"

// One daily task. Its number is also its type: the game event that counts.
class TaskInfo : public ModelBase {
    RECORD(TaskInfo)
    FIELD(int, Id, "id")
    FIELD(int, Type, "type")
    FIELD(int, TargetValue, "targetValue") // how often; stands for the "%d" in the name
    FIELD(std::string, Icon, "icon") // a frame without ".png"
    FIELD(int, Reward1, "reward1") // coins
    FIELD(int, Reward2, "reward2") // activity points
    LOCALISED(Name, "name", Name)
    COLUMNS("id", "name", "type", "targetValue", "icon", "reward1", "reward2")
};
