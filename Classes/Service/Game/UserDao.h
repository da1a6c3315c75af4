#pragma once

#include "Data/CountryInfo.h"
#include "Data/GDUserData.h"
#include "Data/GameTypes.h"
#include "Data/PlayerData.h"
#include "Data/RoomInfo.h"
#include "Data/SaveComputer.h"
#include "Data/SaveData.h"
#include "Data/ShopInfo.h"
#include "LibZelkor/ModelBase/BaseDao.h"

#include <map>

// The player's own data: account, coins, results, settings, counters. Every change is written at once. One
// source file for each topic below.
class UserDao : public BaseDao {
public:
    static UserDao* getInstance();

    // --- Account (UserDao.cpp)
    GDUserData* getUserData(); // never none
    void setUserData(GDUserData* record); // takes its values
    void saveUseData();
    void updateUserData(ModelBase* record); // the server's account after the login
    int getLevel(); // 0 before the account was first asked for
    bool isShowVedio(); // false once the player has bought advertisements off
    bool isHeadFrameById(int id); // whether the player owns that avatar frame
    void updataTrimStar(); // the frame in use rises to its best owned grade

    // --- Coins and results (UserDaoResults.cpp)
    void createGuest(); // the gift of the first start
    void addUserGold(int amount); // not below 0
    std::int64_t getUserGold();
    int win(EM_GAME_MODE mode, EM_GAME_TYPE type, RoomInfo* room, int place); // the coins won, not yet booked
    void lose(EM_GAME_MODE mode, EM_GAME_TYPE type);
    bool netWin();
    int getWinCount(); // of all games

    // --- Tables and saved games (UserDaoTables.cpp); none when there is no such row
    std::vector<ShopInfo*> getAllShopInfo();
    ShopInfo* getShopInfoById(int id);
    std::vector<ShopInfo*> getShopGoldInfo(); // the shop's packs of coins
    std::vector<ShopInfo*> getFarsendShopInfo();
    ShopInfo* getNoAdInfo();
    void setShopInfoWithNet(const std::string& details); // "mark|price in millionths;..." row by row
    void buyGold(ShopInfo* item);
    RoomInfo* getRoomInfo(int playerCount, int index);
    std::vector<CountryInfo*> getAllCountryInfo();
    CountryInfo* getCountryInfoByCountryId(int countryId);
    std::vector<SaveData*> getAllSaveData();
    SaveComputer* getSaveCompData(int typeId);

    // --- Profile and choices (UserDaoSettings.cpp)
    std::string getPlayerName();
    void savePlayerName(const std::string& name);
    std::string getFBName();
    void saveFBName(const std::string& name);
    std::string getFBHeadUrl();
    void saveFBHeadUrl(const std::string& url);
    std::string getFaceBookId(); // else the platform's, else the device's; perhaps ""
    void saveFaceBookId(const std::string& id);
    std::string getHead();
    void saveHead(const std::string& name);
    bool getFacebookLogin();
    void saveFacebookLogin(bool loggedIn);
    int getNationId(); // a `countryId`, or 0
    void saveNationId(int id);
    std::string getRoomCode();
    void saveRoomCode(const std::string& code);
    int getGameType(); // 0 before the first choice
    void savGameType(int type);
    int getMusicStatus(); // 1 is off
    void saveMusicStatus(int status);
    std::string getDiveceId();
    void saveDiveceId(const std::string& id);
    int getTrimId(); // the avatar frame in use
    void saveTrimId(int id);
    bool getCreateGuestStatus();
    void saveCreateGuestStatus(bool given);
    int getPlayerColor(int group); // of the set-up of a game; `group` is a game type, or 2
    int getPlayerCount(int group);
    void savePlayerColorAndCount(int group, int color, int count);
    bool getIsBuyShopGift(int itemId);
    void saveIsBuyShopGift(int itemId);
    bool isBuyAllGift();

    // --- Counters (UserDaoCounters.cpp). With a type alone they go up by one, with a value they take it.
    int getTaskTypeNum(int type);
    void saveTaskType(int type);
    void saveTaskType(int type, int value);
    std::string getTaskTime(); // the day that the tasks' counters belong to
    void saveTaskTime(const std::string& day);
    int getActivityTypeNum(int type);
    void saveActivityType(int type);
    void saveActivityType(int type, int value);
    void resetAllData(); // the three counters of the Christmas tasks
    int getActivityStep();
    void saveActivitySetp(int step);
    int getAchievementType(int type);
    void saveAchievementType(int type);
    void saveAchievementType(int type, int value);
    int getRounds(); // games against the computer
    void saveRounds(int more);
    int getConsecutiveFailures(); // against the computer
    void saveConsecutiveFailures(int more); // -1 ends the row
    int getCompletedNum(); // games played to the end
    void saveCompletedNum();
    int getContinuousVictory();
    void saveContinuousVictory(int more); // 0 or less ends the row
    int getFriendsWinTimes(); // games won in friends' rooms
    void saveFriendsWinTimes();
    int getRefuseTime(); // when the player last refused to rate the game, in seconds
    void saveRefuseTime();

    // --- Online games (UserDaoOnline.cpp)
    void netThrow(int point);
    void netMove(int pawn);
    void netTurnOver(bool beat, bool endPoint, bool timeOut, int playerNum, int cellNum);
    void netUpdateMyCell(int playerNum, int cellNum, int grideNum);
    void netDiceOver();
    void sendGift(int toPlayerNum, int giftId);
    void loginReward();
    void pushApplicationDidEnterBackground(int state); // 1 away, 0 back
    // Players who enter the room before its screen is there to see them.
    void openPlayerEnterListener();
    void closePlayerEnterListener();
    const std::map<int, RefPtr<PlayerData>>& getPlayerDataList() const { return m_enteredPlayers; }

private:
    RefPtr<GDUserData> m_userData;
    std::map<int, RefPtr<PlayerData>> m_enteredPlayers; // by player number
};
