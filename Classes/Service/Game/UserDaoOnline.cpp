/*
 * Passes the player's online moves on to the request services and collects the players who enter a
 * room. While the listener is open, each entering player lands in `m_enteredPlayers`, from which
 * `getPlayerDataList` reads.
 */
#include "Service/Game/UserDao.h"

#include "Data/CurrentGame.h"
#include "Data/Messages.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/TaskService.h"

void UserDao::netThrow(int point) { GameRequests::sendThrowingDice(point); }
void UserDao::netMove(int pawn) { GameRequests::sendChessMove(pawn); }

void UserDao::netTurnOver(bool beat, bool endPoint, bool timeOut, int playerNum, int cellNum)
{
    // One reason is sent, the first that holds: a turn with both `beat` and `timeOut` counts as
    // "beat". None gives an empty text.
    const char* reason = beat ? "beat" : endPoint ? "endPoint" : timeOut ? "timeOut" : "";
    GameRequests::sendEndOfTurnData(reason, playerNum, cellNum);
}

void UserDao::netUpdateMyCell(int playerNum, int cellNum, int grideNum)
{
    GameRequests::sendUpdateMyCell(playerNum, cellNum, grideNum);
}

void UserDao::netDiceOver() { GameRequests::sendThrowingDiceOver(); }

void UserDao::sendGift(int toPlayerNum, int giftId)
{
    TaskService::getInstance()->onAchievement(GiftAchievement);
    GameRequests::sendGiftByPlayerNum(toPlayerNum, giftId);
}

void UserDao::loginReward() { AccountRequests::loginReward(); }

void UserDao::pushApplicationDidEnterBackground(int state)
{
    // Coming back to a running online game is sent as 2 instead of 0; going away stays 1.
    constexpr int back = 0, backInGame = 2;
    AccountRequests::sendLeave(
        state == back && currentGame.isGaming && currentGame.isOnline() ? backInGame : state);
}

void UserDao::openPlayerEnterListener()
{
    // A player who enters again under the same number replaces the earlier entry.
    observe(this, messages::playerEnter,
        [this](PlayerData& player) { m_enteredPlayers[player.getPlayerNum()] = &player; });
    m_enteredPlayers.clear();
}

void UserDao::closePlayerEnterListener()
{
    // The list is emptied too, so the players must be read before the listener closes.
    unobserve(this, messages::playerEnter);
    m_enteredPlayers.clear();
}
