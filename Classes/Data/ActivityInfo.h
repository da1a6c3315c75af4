#pragma once

#include "Data/TableRow.h"

// One task of the Christmas event, or one reward of its steps.
class ActivityInfo : public ModelBase {
    RECORD(ActivityInfo)
    FIELD(int, Id, "id")
    FIELD(int, Type, "type") // the group of which one task is drawn a day; 100 + step for a reward
    FIELD(int, TaskType, "taskType") // the game event that counts
    FIELD(int, TargetValue, "targetValue") // how often, or the gingerbread that opens the reward
    FIELD(std::string, Icon, "icon")
    FIELD(int, Reward1, "reward1") // gingerbread of a task; coins or a frame's number of a reward
    FIELD(int, Reward2, "reward2")
    LOCALISED(Name, "name", Name)
};
