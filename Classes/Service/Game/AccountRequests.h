#pragma once

#include <string>

class RollPointNet;

enum EM_GIFT { WakeUpGift = 1, StoreLoginGift = 2 }; // what the server gives coins for, once

// What the server is asked and told about the account, its rewards and its games. Every request answers
// whether the line was open; it goes out in either case.
class AccountRequests {
public:
    static bool sendUserInfoData(bool withFbName); // 1000
    static bool loginReward(); // 1001
    static bool sendShopBuy(int shopId, int order); // 1002
    static bool sendPrize(int value); // 1003
    static bool sendSingleWin(int gameType); // 1007
    static bool sendSingleLose(int gameType); // 1008
    static bool sendWatchVedio(); // 1009
    static bool sendWatchVedio(int value); // 1010
    static bool sendShareWatchVedio(int value); // 1011
    static bool sendPrizeWatchVedio(); // 1012
    static bool sendLeave(int value); // 1014
    static bool sendTaskGetData(int type); // 1016
    static bool sendTaskReward(int id, int type, int value); // 1017
    static bool sendQuestActiveReward(int type, int id); // 1018
    static bool sendQuestReceiveDailyRewards(int day); // 1020
    static bool sendQuestBuyTrim(int trimId); // 1021
    static bool sendQuestActiveReward2(int type); // 1022
    static bool sendWakeReward(int type); // 1028, an `EM_GIFT`
    static bool sendUpdateRequent(); // 1030
    static bool sendLocalOverData(int value, int playerCount, int flyType); // 1036
    static bool sendGetUserData(const std::string& userId); // 1037
    static bool sendPlayerOpinion(const std::string& text, const std::string& contact); // 1038
    static bool sendStatisticsUI(const std::string& pageName, int value); // 1039
    static bool sendPrizeVedioTimes(int type); // 1040
    static bool sendPageDeep(int type, int mode, int playerCount, int throwCount, int quitCount); // 1041
    static bool sendRollPoint(RollPointNet* record); // 1042
    static void sendGameNotice(); // 1043
};
