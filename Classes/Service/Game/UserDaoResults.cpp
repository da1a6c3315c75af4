/*
 * Books the outcome of a game: counters in the player's account rise by mode and type, and the
 * account is saved at the end. Requests tell the server of games against the computer and of some
 * other wins. Coins won are only returned, so the caller has to add them; the guest's gift is
 * added here directly.
 */
#include "Service/Game/UserDao.h"

#include "Data/Messages.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/Rules/Prizes.h"
#include "Service/Platform/PlatformService.h"

static constexpr int guestGold = 1000;
static constexpr int goldForBeatingTheComputer = 500;
static constexpr int fromGames = 4; // where coins came from, for analytics

void UserDao::createGuest()
{
    // The saved flag makes the gift a single one: later calls end here.
    if (getCreateGuestStatus())
        return;
    saveCreateGuestStatus(true);
    addUserGold(guestGold);
}

int UserDao::win(EM_GAME_MODE mode, EM_GAME_TYPE type, RoomInfo* room, int place)
{
    int coins = 0;
    auto* account = getUserData();
    if (mode == AgainstComputer) {
        coins = goldForBeatingTheComputer;
        if (type == Ludo)
            account->setFlyWin(account->getFlyWin() + 1);
        if (type == SnakesAndLadders)
            account->setSnakeWin(account->getSnakeWin() + 1);
        AccountRequests::sendSingleWin(type);
    } else if (mode == OnlineMatch && room) {
        // The prize depends on the room, so an online match without one brings 0 coins and raises
        // no counter.
        coins = rules::stakePrize(room->getAdd(), room->getPlayerCount(), place);
        if (type == Ludo)
            account->setMatchFlyWin(account->getMatchFlyWin() + 1);
        if (type == SnakesAndLadders) {
            netWin();
            account->setMatchSnakeWin(account->getMatchSnakeWin() + 1);
        }
    } else if (mode == FriendsRoom) {
        if (type == SnakesAndLadders)
            netWin();
        // Wins among friends bring no coins and are counted in the settings, not in the account;
        // `getWinCount` adds them again.
        saveFriendsWinTimes();
    }
    if (coins) {
        post(messages::flushGold);
        PlatformService::getInstance()->onEventDiamondByOther(fromGames, coins);
    }
    saveUseData();
    return coins;
}

void UserDao::lose(EM_GAME_MODE mode, EM_GAME_TYPE type)
{
    auto* account = getUserData();
    // Only losses against the computer are counted and reported; other modes just save the
    // account.
    if (mode == AgainstComputer) {
        if (type == Ludo)
            account->setFlyLose(account->getFlyLose() + 1);
        if (type == SnakesAndLadders)
            account->setSnakeLose(account->getSnakeLose() + 1);
        AccountRequests::sendSingleLose(type);
    }
    saveUseData();
}

bool UserDao::netWin() { return GameRequests::sendPlayerWin(); }

int UserDao::getWinCount()
{
    const auto* account = getUserData();
    // Five counters make the sum: 2 wins among friends, 3 and 1 against the computer and 4 and 0
    // in matches give 10.
    return getFriendsWinTimes() + account->getFlyWin() + account->getSnakeWin() + account->getMatchFlyWin()
        + account->getMatchSnakeWin();
}
