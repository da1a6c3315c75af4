#include "Data/Messages.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UserDao.h"

void UserDao::netThrow(int point) { PlayerService::getInstance()->sendThrowingDice(point); }
void UserDao::netMove(int pawn) { PlayerService::getInstance()->sendChessMove(pawn); }

void UserDao::netTurnOver(bool beat, bool endPoint, bool timeOut, int playerNum, int cellNum)
{
    const char* reason = beat ? "beat" : endPoint ? "endPoint" : timeOut ? "timeOut" : "";
    PlayerService::getInstance()->sendEndOfTurnData(reason, playerNum, cellNum);
}

void UserDao::netUpdateMyCell(int playerNum, int cellNum, int grideNum)
{
    PlayerService::getInstance()->sendUpdateMyCell(playerNum, cellNum, grideNum);
}

void UserDao::netDiceOver() { PlayerService::getInstance()->sendThrowingDiceOver(); }

void UserDao::sendGift(int toPlayerNum, int giftId)
{
    constexpr int giftsSent = 14; // the achievement
    TaskService::getInstance()->onAchievement(giftsSent);
    PlayerService::getInstance()->sendGiftByPlayerNum(toPlayerNum, giftId);
}

void UserDao::loginReward() { PlayerService::getInstance()->loginReward(); }

void UserDao::pushApplicationDidEnterBackground(int state)
{
    constexpr int back = 0, backInGame = 2;
    auto* game = GameService::getInstance();
    const bool online = game->getGameMode() == OnlineMatch || game->getGameMode() == FriendsRoom;
    PlayerService::getInstance()->sendLeave(
        state == back && game->getIsGaming() && online ? backInGame : state);
}

void UserDao::openPlayerEnterListener()
{
    observe(this, messages::playerEnter,
        [this](PlayerData& player) { m_enteredPlayers[player.getPlayerNum()] = &player; });
    m_enteredPlayers.clear();
}

void UserDao::closePlayerEnterListener()
{
    unobserve(this, messages::playerEnter);
    m_enteredPlayers.clear();
}
