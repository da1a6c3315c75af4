#include "Service/Game/GameService.h"

#include "Data/CellArrayNet.h"
#include "Data/Texts.h"
#include "Data/UserSettings.h"
#include "LibZelkor/Factory/LoadingResHelper.h"
#include "Service/Game/Counters.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/HeadPictures.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

void GameService::gameDestroy(DestroyStatus status)
{
    stopObserving();
    currentGame.isGaming = m_isEnd = m_isWin = m_isReconnecting = false;
    m_table.reset();
    m_verdict = {};
    for (const auto& [number, player] : std::exchange(m_players, {}))
        if (player->getDirection() != OwnDirection)
            HeadPictures::deleHeadImage(player->getHead());
    m_standings = {.points = m_standings.points, .totals = m_standings.totals}; // a series may go on
    m_curPoint = m_winCoins = 0;
    m_curPlayerIndex = 1;
    setPlayerCount(1);
    GameHelper::getInstance()->clear();

    m_roomInfo.reset();
    m_saveData.reset();
    m_netCells.reset();
    PlatformService::getInstance()->closeAD(Banner);
    if (status == LeaveGame) {
        setPlayMode(Classic); // the home screen has no use for a tutorial of quick games
        LoadingResHelper::getInstance()->toDestroy();
    }
}

void GameService::leaveTheGame()
{
    pageDeep(0);
    auto* guide = GuideService::getInstance();
    guide->skipGuide();
    guide->newGuideEnd();
    m_keepTotalScores = false;
    if (m_isEnd || (m_isWin && getGameMode() != PassAndPlay))
        GameHelper::getInstance()->onEventRollPoint();
    if (!settings::number(settings::firstGameLeft))
        settings::save(settings::firstGameLeft, 1);

    gameDestroy(LeaveGame);
    screens::home(); // it returns to the main server
}

void GameService::leaveWithNotice(const char* text)
{
    Notices::addMassageQueue(Texts::getNameByNode(text), false);
    leaveTheGame();
}

// The server knows this match no more. It may have ended with the walk that is still under way here; or it
// was called off while whoever was first watched the others: what they would have reached is not known.
void GameService::matchIsGone(const char* notice)
{
    if (isRunning())
        arrive();
    if (!m_isEnd && !m_isWin)
        return leaveWithNotice(notice);
    m_table->showReconnecting(false);
    if (!isRunning())
        return; // the result is there
    m_isEnd = true;
    Counters::saveCompletedNum();
    m_table->showResult(placed(m_standings.places), false);
}

// Asked before a game is left. Who has won sees the result first.
bool GameService::isLeaveTheGame()
{
    if (m_isWin && m_isEnd)
        return false; // the result is on its way
    if (!m_isWin || m_isResultShown)
        return true;
    arrive();
    currentGame.isGaming = false;
    showWinAndLoseView(false);
    return false;
}
