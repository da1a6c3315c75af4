#include "Data/Messages.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Rules/Prizes.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"

static constexpr int guestGold = 1000;
static constexpr int goldForBeatingTheComputer = 500;
static constexpr int fromGames = 4; // where coins came from, for analytics

void UserDao::createGuest()
{
    if (getCreateGuestStatus())
        return;
    saveCreateGuestStatus(true);
    addUserGold(guestGold);
}

void UserDao::addUserGold(int amount)
{
    if (amount < 0)
        return;
    getUserData()->setGold(getUserGold() + amount);
    saveUseData();
    post(messages::flushGold);
}

std::int64_t UserDao::getUserGold() { return getUserData()->getGold(); }

int UserDao::win(EM_GAME_MODE mode, EM_GAME_TYPE type, RoomInfo* room, int place)
{
    int coins = 0;
    if (mode == AgainstComputer) {
        coins = goldForBeatingTheComputer;
        if (m_userData && type == Ludo)
            m_userData->setFlyWin(m_userData->getFlyWin() + 1);
        if (m_userData && type == SnakesAndLadders)
            m_userData->setSnakeWin(m_userData->getSnakeWin() + 1);
        PlayerService::getInstance()->sendSingleWin(type);
    } else if (mode == OnlineMatch && room) {
        coins = rules::stakePrize(room->getAdd(), room->getPlayerCount(), place);
        if (m_userData && type == Ludo)
            m_userData->setMatchFlyWin(m_userData->getMatchFlyWin() + 1);
        if (m_userData && type == SnakesAndLadders) {
            netWin();
            m_userData->setMatchSnakeWin(m_userData->getMatchSnakeWin() + 1);
        }
    } else if (mode == FriendsRoom) {
        if (type == SnakesAndLadders)
            netWin();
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
    if (mode == AgainstComputer) {
        if (m_userData && type == Ludo)
            m_userData->setFlyLose(m_userData->getFlyLose() + 1);
        if (m_userData && type == SnakesAndLadders)
            m_userData->setSnakeLose(m_userData->getSnakeLose() + 1);
        PlayerService::getInstance()->sendSingleLose(type);
    }
    saveUseData();
}

bool UserDao::netWin() { return PlayerService::getInstance()->sendPlayerWin(); }

int UserDao::getWinCount()
{
    int wins = getFriendsWinTimes();
    if (m_userData)
        wins += m_userData->getFlyWin() + m_userData->getSnakeWin() + m_userData->getMatchFlyWin()
            + m_userData->getMatchSnakeWin();
    return wins;
}
