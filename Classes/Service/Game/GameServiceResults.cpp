/*
 * Settles the game when a player finishes: whether it is over, what the user wins, who takes which
 * place and prize, and which result is shown. gameOver runs these steps in a fixed order, because
 * each uses what the earlier ones have set. It may run several times in one game, as others can
 * play on after a finish; once m_isEnd is set, further calls do nothing.
 */
#include "Service/Game/GameService.h"

#include "Constants/Events.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/Counters.h"
#include "Service/Game/Festival.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/Rules/Prizes.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"

// A player has finished, or is the last one left of an online game.
void GameService::gameOver(int playerNum)
{
    if (m_isEnd)
        return;
    const FileDataManager::SaveTogether together; // a dozen counters
    statisticsGameLayer(PageType::Hidden);
    m_table->stopCountdown();
    PlayerData* player = getPlayerData(playerNum);
    // Decided before bookWin, which grants a team its win only when the game is over.
    m_isEnd = m_standings.isDecided() || (!isOnline() && m_position.firstWithoutRivals());
    // Comes before markFinished, which hands the coins set here to the user's player.
    bookWin(player);
    if (player)
        markFinished(*player);
    if (m_isEnd)
        placeOthers();
    if (m_isEnd && std::exchange(m_isReconnecting, false)) // the line was lost during the last walk
        m_table->showReconnecting(false);
    // emplace leaves a prize alone that is there already, such as one the server sent with its
    // board; only the missing ones are worked out.
    for (const auto& [place, number] : m_standings.places)
        m_standings.prizes.emplace(place, getWinAddByRank(place));
    // A game for two shows the pair. Otherwise the list appears at the end, or earlier when the
    // user of an online game is home and the rest play on.
    if (m_standings.isForTwo())
        showWinAndLoseView(player);
    else if (m_isEnd || (isOnline() && player == getMyPlayerData()))
        showWinAndLoseView(!m_isEnd);

    m_table->showWaysOut();
    if (m_isEnd || m_isWin) {
        countGameOnce();
        winToDelComputerData();
    }
    if (m_isEnd) {
        Counters::saveCompletedNum();
        addGrowth();
        winToSaveLocalData();
    }
}

// What the finisher's place brings to the user. A team wins together, when the game is over.
void GameService::bookWin(PlayerData* finisher)
{
    const PlayerData* user = getMyPlayerData();
    if (getGameMode() == PassAndPlay) {
        m_isWin = true;
        return;
    }
    // Without teams only the user's own finish counts, and a missing finisher is no win.
    const bool hasWon =
        isTeamPlay() ? m_isEnd && getWinnerTeam() == user->getTeamIdx() : finisher && finisher == user;
    if (!hasWon)
        return;
    m_isWin = true;
    m_winCoins = UserDao::getInstance()->win(getGameMode(), getGameType(), m_roomInfo, m_standings.finished);
    // In a friends' room the points for the place replace the coins that win() returned.
    if (getGameMode() == FriendsRoom)
        m_winCoins = getWinAddByRank(m_standings.finished);
    if (isOnline() && m_isEnd && m_standings.finished > 1)
        UserDao::getInstance()->netWin();
}

int GameService::getWinnerTeam() const
{
    const PlayerData* first = getPlayerData(m_standings.playerAt(1));
    return first ? first->getTeamIdx() : 0;
}

void GameService::markFinished(PlayerData& player)
{
    player.setIsWin(true);
    if (&player == getMyPlayerData())
        player.setRewardGold(m_winCoins);
    if (isLudo() && !m_standings.isForTwo())
        m_table->showPlace(player, m_standings.finished);
    GameHelper::getInstance()->onEventLocalRank(player.getDirection(), m_standings.finished);
    if (isLocalLudo())
        addLocalScore(player.getPlayerNum(), rules::placePoints(getCurPlayerCount(), m_standings.finished));
}

void GameService::placeOthers()
{
    // From here on the places also cover those who have not finished, so the second place can be
    // looked up below.
    m_standings.places = m_standings.placesOfAll(m_position);
    // Against those who have left, the second place is a win as well.
    PlayerData* second = m_standings.finished == 1 && isOnline() && !m_standings.isForTwo()
        ? getPlayerData(m_standings.playerAt(2))
        : nullptr;
    if (!second)
        return;
    second->setIsWin(true);
    // bookWin reports a win only when more than one has finished, and here exactly one has, so the
    // two reports cannot meet.
    if (second == getMyPlayerData())
        UserDao::getInstance()->netWin();
}

Table::Places GameService::placed(const std::map<int, int>& places) const
{
    Table::Places players;
    for (const auto& [place, number] : places)
        players[place] = getPlayerData(number);
    return players;
}

int GameService::getWinAdd(RoomInfo* room, int playerCount, int place)
{
    // Between two players only the first place is paid; with four, the second gets a share of the
    // stake too. Without a room it is 0.
    const bool hasPrize = room && (place == 1 || playerCount > 2);
    return hasPrize ? rules::stakePrize(room->getAdd(), room->getPlayerCount(), place) : 0;
}

int GameService::getWinAddByRank(int place) const
{
    if (const auto taken = m_standings.prizes.find(place); taken != m_standings.prizes.end())
        return taken->second;
    // Online matches and all Snakes & Ladders games pay from the room's stake, Ludo among friends
    // pays points, and other Ludo games pay nothing.
    if (getGameMode() == OnlineMatch || !isLudo())
        return getWinAdd(m_roomInfo, getPlayerCount(), place);
    return getGameMode() == FriendsRoom ? rules::friendsRoomPoints(getCurPlayerCount(), place) : 0;
}

// Every game counts once, with the user's first result: he may close the program while the others play on.
void GameService::countGameOnce()
{
    // loadGame sets this flag for a save in which somebody has finished, so a resumed game is not
    // counted again.
    if (std::exchange(m_isCounted, true))
        return;
    // Reads m_isWin, so bookWin must have run before.
    recordResult();
    TaskService::getInstance()->countLudoAndSnake(getGameType(), getGameMode(), getPlayerCount(), m_isWin);
    if (isLudo() && getGameMode() == FriendsRoom && UiService::getInstance()->isStartFestival()) {
        Festival::completeFestivalTask();
        PlatformService::getInstance()->onEventOneByOne(events::festivalGamePlayed, {"1", "1"});
    }
}
