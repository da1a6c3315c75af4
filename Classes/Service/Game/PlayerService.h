#pragma once

#include "Data/ArrayBaseNet.h"
#include "Data/NetData.h"
#include "Data/PlayerData.h"
#include "Data/RedTipData.h"
#include "Data/RewardInfo.h"
#include "Data/SwitchData.h"
#include "Data/UserNetData.h"
#include "draw/Frame.h"

#include <map>
#include <string>
#include <vector>

class CellArrayNet;
class RollPointNet;
class RoomNet;

enum class GMChatType { Line = 1, History = 2, Push = 3, Opened = 4 };

// The player towards the server: one builder for each request, the connection's state, feature switches,
// rooms and head pictures. Every builder answers whether the connection was open; the request goes out in
// either case.
class PlayerService : public Ref {
public:
    static PlayerService* getInstance();

    // --- Account and rewards (PlayerServiceAccount.cpp)
    bool sendUserInfoData(bool withFbName); // 1000
    bool loginReward(); // 1001
    bool sendShopBuy(int shopId); // 1002
    bool sendPrize(int value); // 1003
    bool sendSingleWin(int gameType); // 1007
    bool sendSingleLose(int gameType); // 1008
    bool sendWatchVedio(); // 1009
    bool sendWatchVedio(int value); // 1010
    bool sendShareWatchVedio(int value); // 1011
    bool sendPrizeWatchVedio(); // 1012
    bool sendLeave(int value); // 1014
    bool sendTaskGetData(int type); // 1016
    bool sendTaskReward(int id, int type, int value); // 1017
    bool sendQuestActiveReward(int type, int id); // 1018
    void sendQuestDaysReward(); // 1019
    bool sendQuestReceiveDailyRewards(int day); // 1020
    bool sendQuestBuyTrim(int trimId); // 1021
    bool sendQuestActiveReward2(int type); // 1022
    bool sendWakeReward(int type); // 1028
    bool sendUpdateRequent(); // 1030
    bool sendLocalOverData(int value, int playerCount, int flyType); // 1036
    bool sendGetUserData(const std::string& userId); // 1037
    bool sendPlayerOpinion(const std::string& text, const std::string& contact); // 1038
    bool sendStatisticsUI(const std::string& pageName, int value); // 1039
    bool sendPrizeVedioTimes(int type); // 1040
    bool sendPageDeep(int type, int mode, int playerCount, int throwCount, int quitCount); // 1041
    bool sendRollPoint(RollPointNet* record); // 1042
    void sendGameNotice(); // 1043
    void sendOrderData(bool now); // 1044

    // --- Friends, rankings, mail, chat (PlayerServiceFriends.cpp)
    bool sendTotalRnakList(int type); // 1023
    bool sendFriendRnakList(int type, std::vector<std::string> friendIds); // 1024
    bool sendFaceBookIdCoins(const std::string& faceBookId, int board); // 1025, from that ranking
    bool sendMailData(); // 1026
    bool sendReadMail(int type, const std::string& mailId); // 1027
    bool sendGetFriendRankList(int type, std::vector<std::string> friendIds); // 1031
    bool sendAddOrDelFriend(const std::string& id, int type); // 1032
    bool sendInviteFriend(int gameType, const std::string& faceBookId, const std::string& id); // 2020
    bool sendChatMessage(const std::string& playerId, const std::string& message, GMChatType type); // 3005
    bool sendRedTipDataRequest(); // 3006

    // --- Online games (PlayerServiceOnline.cpp)
    bool enterNetRoom(int playerCount, int stakeIndex, int gameType, int gameMode, const std::string& code,
        int guideOnline); // 2000
    bool sendReadyRequent(); // 2002
    bool sendThrowingDice(int point); // 2006
    bool sendChessMove(int pawn); // 2007
    bool sendEndOfTurnData(const std::string& value, int playerNum, int cellNum); // 2008
    bool sendThrowingDiceOver(); // 2009
    bool sendPlayerWin(); // 2011
    bool sendUpdateMyCell(int playerNum, int cellNum, int grideNum); // 2012
    bool sendAutoGame(int autoStates); // 2018
    bool sendConnectSuccess(int type); // 2019
    bool sendExitRoom(); // 2021
    bool sendStartGame(); // 2022
    bool sendAllPlayerCheckerboardInfo(CellArrayNet* record); // 2023
    bool sendWaitLongtime(); // 2025
    bool sendReConnection(int type); // 2026
    bool sendGiftByPlayerNum(int toPlayerNum, int giftId); // 3000
    bool sendMessage(const std::string& text); // 3001
    bool sendQuitGameRoom(); // 3002
    bool sendOnlinePlayerCount(int type, int mode); // 3003
    bool sendOnlinePlayerCount(); // 3004
    bool sendLudoFestivalData(bool autoOpen, const std::string& data, bool coversScreen = true); // 4006
    bool sendQuestSwitch(); // 8000

    // --- Login and account (PlayerService.cpp)
    void saveFaceBookData(const std::string& data); // name and picture address, joined by "|"
    void loginSuccess(const std::string& faceBookId);
    std::string getUUID(bool save);
    void getGoods(const std::string& shopId); // delivers what was paid

    // --- What the server tells (PlayerServiceState.cpp)
    void initSwitchData();
    void updataSwitchData(ArrayBaseNet<NetData>* reply);
    bool isOpenBySwitch(int id) const;
    bool isShowAd(const std::string& placement) const;
    bool versionToChangeUrl() const; // this version plays on the test servers
    RedTipData* getRedTipData() { return m_redTipData; } // none before the server's first counters
    void setNewRedTipData(RedTipData* reply);
    void receivedRewardData(ArrayBaseNet<RewardInfo>* reply); // the days of the check-in
    void clearRewardData() { m_rewardInfoList.clear(); }
    const RecordList<RewardInfo>& getRewardInfoList() const { return m_rewardInfoList; }
    int getRewardDay() const { return m_rewardDay; } // the last one taken
    int getCanReceive() const { return m_canReceive; }
    void setCanReceive(int canReceive) { m_canReceive = canReceive; }
    bool isShowReward() const; // today's waits
    bool isShowRewardByData(); // false asks the server

    // --- Rooms, links and the way back into a game (PlayerServiceRooms.cpp)
    void shareToInviteFriends(int kind, const std::string& roomCode, int gameType, int flyType);
    void joinGameByUrl(const std::string& url);
    void joinRoom();
    void shareInGame(const RoomNet* room);
    void joinFriends(int gameType, const std::string& roomCode); // whose lobby waits
    void reConnection(ArrayBaseNet<PlayerData>* reply);
    void canReconnect();
    bool getIsReconnection() const { return m_isReconnection; }
    void setIsReconnection(bool reconnection) { m_isReconnection = reconnection; }
    bool getIsReConnSucc() const { return m_isReConnSucc; } // a game was entered again
    void setIsReConnSucc(bool success) { m_isReConnSucc = success; }
    bool getIsAtutoOpenFestival() const { return m_isAtutoOpenFestival; }
    void completeFestivalTask();
    bool completedYesterday();

    // --- Head pictures: never none (PlayerServiceHeads.cpp)
    RefPtr<Frame> getMyHeadSpriteFrame();
    RefPtr<Frame> getPlayerHead(const std::string& head, const std::string& key, const std::string& url,
        int playerNum, int trimId, int cacheType);
    std::string getHeadName(const std::string& head);
    void downLoadFBHeadByUrl(
        const std::string& url, const std::string& head, int playerNum, int trimId, int type, int cacheType);
    void pushUserData(const Value& picture); // one that has arrived: perhaps the player's own
    void deleHeadImage(const std::string& head);
    void removeCacheDirectory();

private:
    void init();
    void removeHeadFile();
    void reConnStartGame();

    RefPtr<UserNetData> m_userNetData; // of the first login: what can't change is asked for once
    std::map<int, RefPtr<SwitchData>> m_switchDataMap;
    RefPtr<RedTipData> m_redTipData;
    RecordList<RewardInfo> m_rewardInfoList;
    int m_rewardDay = 0;
    int m_canReceive = 0;

    RefPtr<ArrayBaseNet<PlayerData>> m_reconnectReply; // a game that waits for the player's answer
    enum ReConnectType { None = 0, AskFirst = 1, AtOnce = 2 };
    int m_reConnectType = None;
    bool m_isReconnection = false;
    bool m_isReConnSucc = false;
    bool m_isAtutoOpenFestival = false;
    int m_orderTickCount = 0;
    int m_linkGameType = 0;
    std::string m_linkRoomCode;
};
