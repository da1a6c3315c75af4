/*
 * Reports the running game to the analytics: its start, its settlement, its result and the pages
 * shown. The helpers turn the settings of the game into an event number, a name, a code for the
 * rules and a level name, and the reports are put together from these. When the user leaves, the
 * counters of how far he came go along.
 */
#include "Service/Game/GameService.h"

#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"

#include <algorithm>

namespace {

constexpr int settlement = 10000; // added to a kind of game for events about its result
constexpr int gameResults = 6000; // events of this base tell how a game ended

// Games by kind: 4004 is Ludo against the computer with four players.
int kindOf(const GameService& game)
{
    // The mode counts from 1 and fills the hundreds, the players fill the last digits: snakes in
    // mode 2 with two players gives 5000 + 100 + 2 = 5102.
    return (game.isLudo() ? 4000 : 5000) + 100 * (game.getGameMode() - 1) + game.getPlayerCount();
}

std::string nameOf(const GameService& game)
{
    // These words become part of the event name, so a changed spelling would count as a different
    // event.
    const char* rivals = game.getGameMode() == AgainstComputer ? "ai"
        : game.getGameMode() == PassAndPlay                    ? "netive"
                                                               : "online";
    return (game.isLudo() ? "fly_with_" : "snake_with_") + std::string(rivals);
}

std::string rulesOf(const GameService& game) { return game.isQuick() ? "2" : "1"; }

std::string levelName(const GameService& game)
{
    // Play mode 1, type 2, mode 1 and four players give 12104; the player count is padded to two
    // digits.
    return StringUtil::getGString(
        "%d%d%d%02d", game.getPlayMode(), game.getGameType(), game.getGameMode(), game.getPlayerCount());
}

} // namespace

void GameService::statisticsSettlementStart()
{
    auto* platform = PlatformService::getInstance();
    platform->onEventLevel(100, levelName(*this));
    // A guided game goes out under 4002, which is also the number of Ludo against the computer
    // with two players. Only the name tells the two apart.
    if (GuideService::getInstance()->isGuide())
        platform->onEventOneByOne(4002, {"Guide", rulesOf(*this)});
    else
        platform->onEventOneByOne(kindOf(*this), {nameOf(*this), rulesOf(*this)});
}

void GameService::statisticsSettlementData()
{
    // For kind 4004 this is event 14004.
    PlatformService::getInstance()->onEventOneByOne(
        settlement + kindOf(*this), {nameOf(*this), rulesOf(*this)});
}

void GameService::statisticsSettlementWin(EM_GAMEOVER_TYPE over)
{
    auto* platform = PlatformService::getInstance();
    const int kind = kindOf(*this);
    // The result is sent twice, here by the way the game ended with its kind as the key, and below
    // by kind with the ending as the key.
    platform->onEventOneByOne(gameResults + over, {std::to_string(kind), rulesOf(*this)});
    // Leaving has a report of its own with the progress. Of the other endings, whatever is not Won
    // counts as lost.
    if (over == Left)
        statisticsQuitGame(kind);
    else
        platform->onEventOneByOne(kind, {over == Won ? "win" : "lose", rulesOf(*this)});
    platform->onEventLevel(over, levelName(*this));
}

// How far the user had come.
void GameService::statisticsQuitGame(int kind)
{
    const PlayerData* user = getMyPlayerData();
    // removePlayer clears the pawns of a seat, and the maximum of an empty range is undefined, so
    // the last known step count stays then. Pawns on 0, 12, 30 and 5 give 30.
    if (user && !m_position.player(user->getPlayerNum()).pawns.empty())
        m_stepCount = std::ranges::max(m_position.player(user->getPlayerNum()).pawns);
    if (!isOnline())
        ++m_roundCount;
    // The list runs in pairs, each name followed by its value.
    PlatformService::getInstance()->onEventOneByOne(kind,
        {"quit", rulesOf(*this), "roundCount", std::to_string(m_roundCount), "beatCount",
            std::to_string(m_beatCount), "stepCount", std::to_string(m_stepCount), "enterCount",
            std::to_string(m_enterCount)});
}

void GameService::statisticsGameLayer(PageType page)
{
    if (!getIsGaming())
        return;
    // Quick rules are asked first, so a quick game is reported as such even during a tutorial.
    const char* name = isQuick()                  ? "QGameLayer"
        : GuideService::getInstance()->isGuide(1) ? "GuideGameLayer"
                                                  : "GameLayer";
    StatisticsService::getInstance()->statisticsOther(
        name, getGameMode(), getGameType(), m_playerCount, page);
}

void GameService::statisticsSettlementLayer(PageType page)
{
    StatisticsService::getInstance()->statisticsOther(
        isQuick() ? "QSettlement" : "Settlement", getGameMode(), getGameType(), m_playerCount, page);
}

void GameService::pageDeep(int depth)
{
    // Sent only while first_game is unset or 0.
    if (getIsGaming() && FileDataManager::getInstance()->getIntegerForKey("first_game", 0) == 0)
        PlayerService::getInstance()->sendPageDeep(
            getGameType(), getGameMode(), m_playerCount, m_throwCount, depth);
}
