/*
 * Sends the analytics the start, settlement, result and pages of a game. The settings come from
 * the base class and the numbers from m_counts, while the derived class supplies the farthest
 * step, since the pawns are not known here. The start and the result use the same level name,
 * which ties the two together.
 */
#include "Service/Game/GameStatistics.h"

#include "Constants/Events.h"
#include "Data/UserSettings.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/Tutorials.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"

namespace {

// 4004 is Ludo against the computer with four players.
int kindOf(const GameProperty& game)
{
    // The hundreds hold the mode, counted from 1, and the last two digits the players: mode 2 with
    // three players adds 103 to the base of the game.
    return (game.isLudo() ? events::ludoGame : events::snakeGame) + 100 * (game.getGameMode() - 1)
        + game.getPlayerCount();
}

std::string nameOf(const GameProperty& game)
{
    // Any mode other than the two named ones counts as online.
    const char* rivals = game.getGameMode() == AgainstComputer ? "ai"
        : game.getGameMode() == PassAndPlay                    ? "netive"
                                                               : "online";
    // One side has to be a std::string, because two character pointers cannot be added.
    return (game.isLudo() ? "fly_with_" : "snake_with_") + std::string(rivals);
}

std::string rulesOf(const GameProperty& game) { return game.isQuick() ? "2" : "1"; }

std::string levelName(const GameProperty& game)
{
    // Play mode 2, type 1, mode 3 and two players give 21302.
    return StringUtil::getGString(
        "%d%d%d%02d", game.getPlayMode(), game.getGameType(), game.getGameMode(), game.getPlayerCount());
}

} // namespace

void GameStatistics::statisticsSettlementStart()
{
    PlatformService::getInstance()->onEventLevel(100, levelName(*this));
    // A guided game is reported under its own event instead of its kind, so it does not go through
    // kindOf.
    if (Tutorials::isGuide())
        PlatformService::getInstance()->onEventOneByOne(events::guidedGame, {"Guide", rulesOf(*this)});
    else
        PlatformService::getInstance()->onEventOneByOne(kindOf(*this), {nameOf(*this), rulesOf(*this)});
}

void GameStatistics::statisticsSettlementData()
{
    PlatformService::getInstance()->onEventOneByOne(
        events::gameSettled + kindOf(*this), {nameOf(*this), rulesOf(*this)});
}

void GameStatistics::statisticsSettlementWin(EM_GAMEOVER_TYPE over)
{
    const int kind = kindOf(*this);
    // Counts the endings, with the kind of game as the key. The event further down turns this
    // round and counts the kind, with the ending as the key.
    PlatformService::getInstance()->onEventOneByOne(
        events::gameOver + int(over), {std::to_string(kind), rulesOf(*this)});
    // Leaving is neither won nor lost and sends the progress instead; any other ending except Won
    // is reported as lost.
    if (over == Left)
        statisticsQuitGame(kind);
    else
        PlatformService::getInstance()->onEventOneByOne(kind, {over == Won ? "win" : "lose", rulesOf(*this)});
    // The name is built anew from the settings, so these must not change during the game, or the
    // end would be booked on another level than the start.
    PlatformService::getInstance()->onEventLevel(over, levelName(*this));
}

// How far the user had come.
void GameStatistics::statisticsQuitGame(int kind)
{
    // Offline the round broken off is added to the counter itself, so a second call for the same
    // game would count it again.
    if (!isOnline())
        ++m_counts.rounds;
    // Names and values alternate in this list, so a new entry needs both.
    PlatformService::getInstance()->onEventOneByOne(kind,
        {"quit", rulesOf(*this), "roundCount", std::to_string(m_counts.rounds), "beatCount",
            std::to_string(m_counts.beaten), "stepCount", std::to_string(farthestStep()), "enterCount",
            std::to_string(m_counts.home)});
}

void GameStatistics::statisticsGameLayer(PageType page)
{
    if (!currentGame.isGaming)
        return;
    // The order decides: quick rules win over the tutorial, and only the classic guide has a name
    // of its own.
    const char* name = isQuick()           ? "QGameLayer"
        : Tutorials::isGuide(ClassicGuide) ? "GuideGameLayer"
                                           : "GameLayer";
    StatisticsService::getInstance()->statisticsOther(
        name, getGameMode(), getGameType(), getPlayerCount(), page);
}

void GameStatistics::statisticsSettlementLayer(PageType page)
{
    StatisticsService::getInstance()->statisticsOther(
        isQuick() ? "QSettlement" : "Settlement", getGameMode(), getGameType(), getPlayerCount(), page);
}

void GameStatistics::pageDeep(int depth)
{
    // Sent only during a game and until the setting firstGameLeft holds something other than 0.
    if (currentGame.isGaming && !settings::number(settings::firstGameLeft))
        AccountRequests::sendPageDeep(getGameType(), getGameMode(), getPlayerCount(), m_counts.throws, depth);
}
