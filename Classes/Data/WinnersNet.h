#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A prize that the player won in the festival.
class WinnersNet : public ModelBase {
    RECORD(WinnersNet)
    FIELD(int, RewardType, "rewardType") // the place; above 3 a prize for taking part
    FIELD(float, RewardNum, "rewardNum")
    FIELD(int, RewardTime, "rewardTime") // seconds since 1970
};
