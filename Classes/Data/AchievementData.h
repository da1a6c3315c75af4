#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

class AchievementInfo;

// How far the player is with an achievement.
class AchievementData : public ModelBase {
    RECORD(AchievementData)
    FIELD(int, Id, "id", Required)
    FIELD(std::string, Name, "name") // in the game's language
    FIELD(int, TargetValue, "targetValue")
    FIELD(int, Value, "value") // the count reached
    FIELD(int, Reward1, "reward1") // coins
    FIELD(int, Reward2, "reward2") // an avatar frame
    FIELD(int, Received, "received") // 1 once the reward was taken
    FIELD(int, CanReceive, "canReceive") // 1 while it waits
    MEMBER(std::string, Icon)
    MEMBER(int, Type) // the counter it follows
    MEMBER(AchievementInfo*, AchievementInfo) // its row in the table
};
