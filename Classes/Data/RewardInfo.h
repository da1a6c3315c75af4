#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// One day of the seven-day check-in, as the server tells it.
class RewardInfo : public ModelBase {
    RECORD(RewardInfo)
    FIELD(int, Id, "id", Required) // the day, from 1
    FIELD(int, Reward1, "reward1") // coins
    FIELD(int, Reward2, "reward2") // avatar frame, or 0
    FIELD(int, Received, "received") // 1 once it was claimed
};
