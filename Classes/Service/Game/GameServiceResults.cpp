#include "Service/Game/GameService.h"

#include "Service/Game/GameHelper.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Rules/Prizes.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"

#include <algorithm>

// A player has finished, or is the last one left of an online game.
void GameService::gameOver(int playerNum)
{
    if (m_isEnd)
        return;
    statisticsGameLayer(PageType::Hidden);
    m_table->stopCountdown();
    PlayerData* player = getPlayerData(playerNum);
    m_rankPlayers[m_finishedCount] = player;
    m_isEnd = isDecided();
    bookWin(player);
    if (player)
        markFinished(*player);
    if (m_isEnd)
        placeOthers();
    if (isWithTwo())
        showWinAndLoseView(player);
    else if (m_isEnd || (isOnline() && player == getMyPlayerData()))
        showWinAndLoseView(!m_isEnd);

    m_table->showWaysOut();
    if (m_isEnd || m_isWin)
        countGameOnce();
    if (m_isEnd) {
        UserDao::getInstance()->saveCompletedNum();
        winToDelComputerData();
    }
}

// Two have begun it, or two are left before anybody has a place.
bool GameService::isWithTwo() const
{
    return m_playerCount == 2 || (m_finishedCount < 2 && getCurPlayerCount() + getCurOfflineCount() < 3);
}

bool GameService::isDecided() const
{
    if (isWithTwo() || (!isOnline() && !isLudo()))
        return true;
    if (!isOnline())
        return m_finishedCount >= getCurPlayerCount() - 1 || (isTeamPlay() && m_finishedCount == 2);
    if (m_finishedCount == 1)
        return getCurPlayerCount() <= 2;
    return m_finishedCount > 2 || getGameMode() == OnlineMatch || getCurPlayerCount() <= 3;
}

// What the finisher's place brings to the user. A team wins together, when the game is over.
void GameService::bookWin(PlayerData* finisher)
{
    const PlayerData* user = getMyPlayerData();
    if (getGameMode() == PassAndPlay) {
        m_isWin = true;
        return;
    }
    const bool hasWon = isTeamPlay()
        ? m_isEnd && m_rankPlayers[1] && m_rankPlayers[1]->getTeamIdx() == user->getTeamIdx()
        : finisher && finisher == user;
    if (!hasWon)
        return;
    m_isWin = true;
    m_winCoins = UserDao::getInstance()->win(getGameMode(), getGameType(), m_roomInfo, m_finishedCount);
    if (getGameMode() == FriendsRoom)
        m_winCoins = getWinAddByRank(m_finishedCount);
    if (isOnline() && m_isEnd && m_finishedCount > 1)
        UserDao::getInstance()->netWin();
}

void GameService::markFinished(PlayerData& player)
{
    player.setIsWin(true);
    if (&player == getMyPlayerData())
        player.setRewardGold(m_winCoins);
    if (isLudo() && !isWithTwo())
        m_table->showPlace(player, m_finishedCount);
    GameHelper::getInstance()->onEventLocalRank(player.getDirection(), m_finishedCount);
    if (isLocalLudo())
        addLocalScore(player.getPlayerNum(), rules::placePoints(getCurPlayerCount(), m_finishedCount));
}

void GameService::placeOthers()
{
    m_rankPlayers = placesOfAll();
    // Against those who have left, the second place is a win as well.
    PlayerData* second =
        m_finishedCount == 1 && isOnline() && !isWithTwo() ? m_rankPlayers[2].get() : nullptr;
    if (!second)
        return;
    second->setIsWin(true);
    if (second == getMyPlayerData())
        UserDao::getInstance()->netWin();
}

// Behind those who have finished come those who still play, then those who went, the first of them last.
GameService::Players GameService::placesOfAll() const
{
    Players places = m_rankPlayers;
    const auto add = [&](PlayerData* player) {
        const auto isPlayer = [&](const auto& entry) { return entry.second.get() == player; };
        if (player && std::ranges::none_of(places, isPlayer))
            places[places.empty() ? 1 : places.rbegin()->first + 1] = player;
    };
    for (const auto& [number, player] : m_players)
        if (player->getIsActivity())
            add(player);
    for (int number : m_removedPlayers)
        add(getPlayerData(number));
    return places;
}

int GameService::getPlayerRank(int playerNum) const
{
    for (const auto& [place, player] : m_rankPlayers)
        if (player && player->getPlayerNum() == playerNum)
            return place;
    return 0;
}

int GameService::getWinAdd(RoomInfo* room, int playerCount, int place)
{
    const bool hasPrize = room && (place == 1 || playerCount > 2);
    return hasPrize ? rules::stakePrize(room->getAdd(), room->getPlayerCount(), place) : 0;
}

int GameService::getWinAddByRank(int place) const
{
    if (getGameMode() == OnlineMatch || !isLudo())
        return getWinAdd(m_roomInfo, m_playerCount, place);
    return getGameMode() == FriendsRoom ? rules::friendsRoomPoints(getCurPlayerCount(), place) : 0;
}

// Tasks count every game once, with the user's first result.
void GameService::countGameOnce()
{
    if (std::exchange(m_isCounted, true))
        return;
    TaskService::getInstance()->countLudoAndSnake(getGameType(), getGameMode(), m_playerCount, m_isWin);
    if (isLudo() && getGameMode() == FriendsRoom && UiService::getInstance()->isStartFestival()) {
        PlayerService::getInstance()->completeFestivalTask();
        PlatformService::getInstance()->onEventOneByOne(9411, {"1", "1"});
    }
}
