#pragma once

#include "Data/GameTypes.h"
#include "Data/PlayerData.h"
#include "LibZelkor/ModelBase/BaseDao.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/Counters.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Profile.h"

#include <map>

// The player's own data, and what changes it: the server's account, games won and lost, online moves.
class UserDao : public BaseDao, public OwnAccount, public Profile, public Counters, public Catalogue {
public:
    static UserDao* getInstance();

    void updateUserData(ModelBase* record); // the server's account after the login
    void buyGold(ShopInfo* item);

    // --- Results (UserDaoResults.cpp)
    void createGuest(); // the gift of the first start
    int win(EM_GAME_MODE mode, EM_GAME_TYPE type, RoomInfo* room, int place); // the coins won, not yet booked
    void lose(EM_GAME_MODE mode, EM_GAME_TYPE type);
    bool netWin();
    int getWinCount(); // of all games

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
    std::map<int, RefPtr<PlayerData>> m_enteredPlayers; // by player number
};
