#pragma once

#include "Data/TableRow.h"

// One stage of an achievement. The stages of a type follow each other in the table with rising targets.
class AchievementInfo : public ModelBase {
    RECORD(AchievementInfo)
    FIELD(int, Id, "id")
    FIELD(int, Type, "type")
    FIELD(int, TargetValue, "targetValue") // how often; stands for the "%d" in the name
    FIELD(std::string, Icon, "icon") // a frame without ".png"
    FIELD(int, Reward1, "reward1") // coins
    FIELD(int, Reward2, "reward2") // avatar frame
    LOCALISED(Name, "name", Name)
    COLUMNS("id", "name", "type", "targetValue", "icon", "reward1", "reward2")
};
