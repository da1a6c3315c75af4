#include "Service/Game/GameService.h"

#include "Data/CellArrayNet.h"
#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/BaseLayer/GameLayer.h"
#include "LibZelkor/Factory/LoadingResHelper.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

void GameService::gameDestroy(DestroyStatus status)
{
    stopObserving();
    currentGame.isGaming = m_isEnd = m_isWin = m_isReconnecting = false;
    m_movingPawn.reset();
    m_returning.clear();
    m_movablePawns.clear();
    for (const auto& [number, player] : std::exchange(m_players, {})) {
        removePawns(*player);
        if (player->getDirection() != OwnDirection)
            PlayerService::getInstance()->deleHeadImage(player->getHead());
    }
    m_rankPlayers.clear();
    m_removedPlayers.clear();
    m_curPoint = m_finishedCount = m_winCoins = m_throwCount = 0;
    m_curPlayerIndex = m_movePlayerIndex = 1;
    m_playerCount = 1;
    setCurPlayerCount(1);
    setCurOfflineCount(0);
    setPlayMode(Classic);
    GameHelper::getInstance()->clear();

    if (m_gameLayer) {
        m_gameLayer->leaveGame();
        for (const char* timer : {"aiMove", "delayNextPlayer", "showWinAndLoseView", "reconnect"})
            m_gameLayer->cancel(timer);
    }
    m_gameLayer.reset();
    m_flyGameCell = nullptr;
    m_snakeGameCell = nullptr;
    m_roomInfo.reset();
    m_saveData.reset();
    m_netCells.reset();
    PlatformService::getInstance()->closeAD(Banner);
    if (status == LeaveGame)
        LoadingResHelper::getInstance()->toDestroy();
}

// Off the board and back to the pool; the record may play again.
void GameService::removePawns(PlayerData& player)
{
    std::vector<RefPtr<ChessmanSprite>> pawns;
    for (int i = 0; i < player.getPlayerCellNum(); ++i)
        pawns.emplace_back(player.getPlayerCell(i));
    player.removeAllCell();
    for (const auto& pawn : pawns)
        pawn->toDestroy();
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
    auto* settings = FileDataManager::getInstance();
    if (settings->getIntegerForKey("first_game", 0) == 0)
        settings->setIntegerForKey("first_game", 1, true);

    gameDestroy(LeaveGame);
    LayoutLayer* home = screens::home();
    if (home && CommandHandler::getInstance()->urlType() == FriendsServer)
        home->once(
            "changeUrl", 0.5f, [] { CommandHandler::getInstance()->changeUrl("", MainServer, EnterRoom); });
}

// Asked before a game is left. Who has won sees the result first.
bool GameService::isLeaveTheGame()
{
    if (!m_isWin || m_isResultShown)
        return true;
    finishMove();
    currentGame.isGaming = false;
    countGameOnce();
    showWinAndLoseView(false);
    winToDelComputerData();
    return false;
}
