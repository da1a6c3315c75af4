#pragma once

#include "Data/ArrayBaseNet.h"
#include "Data/RewardInfo.h"

// The seven days of the check-in, as the server keeps them.
class CheckInDays {
public:
    static void sendQuestDaysReward(); // 1019, while they are unknown
    static void receivedRewardData(ArrayBaseNet<RewardInfo>* reply);
    static void claimAnswered(int status); // 1020
    static void clearRewardData();

    static const RecordList<RewardInfo>& getRewardInfoList();
    static int getRewardDay(); // the last one taken
    static int getCanReceive();
    static void setCanReceive(int canReceive);
    static bool isShowReward(); // today's waits
    static bool isShowRewardByData(); // false asks the server

    inline static bool isClicked = false; // the player has asked for them, and waits
};
