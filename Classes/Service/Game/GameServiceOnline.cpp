#include "Service/Game/GameService.h"

#include "Data/CellArrayNet.h"
#include "Data/ThrowValue.h"
#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/BaseLayer/GameLayer.h"
#include "GameUI/BaseLayer/GridCell.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UserDao.h"
#include "base/Log.h"
#include "stage/Notifications.h"

#include <algorithm>

// The server has named who throws.
void GameService::playerTrun(int playerNum)
{
    if (!isRunning())
        return;
    finishMove(); // what is still on its way has arrived for the others
    m_curPlayerIndex = playerNum;
    m_gameLayer->turnEnd();
    m_gameLayer->startCD(playerNum);
    enableThrow();
    sendAllPlayerCheckerboardInfo();
    if (std::exchange(m_oldIndex, playerNum) != playerNum) {
        m_gameLayer->phoneVibration();
        if (isMyTurn())
            ++m_roundCount;
    }
    if (m_gameLayer->getIsAutoGame() && playerNum == 1)
        ++m_throwCount;
}

// The dice lies, on every device. Each tells the server whether a pawn can move; the server then asks the
// mover.
void GameService::checkWithPoint()
{
    if (!isRunning() || m_turn != Turn::Choice)
        return;
    if (!judgeThrow()) {
        closeThrow();
        m_gameLayer->stopCD();
        UserDao::getInstance()->netTurnOver(false, false, false, 0, 0);
        return;
    }
    if (!isMyTurn())
        for (ChessmanSprite* pawn : m_movablePawns)
            pawn->playAnimationByType(Movable, true);
    UserDao::getInstance()->netDiceOver();
}

void GameService::playerMove(ThrowValue* move)
{
    if (!isRunning() || !move || !m_curPoint) // nobody has thrown
        return;
    m_gameLayer->stopCD();
    if (ChessmanSprite* pawn = pawnOf({move->getPlayerNum(), move->getCellNum() - 1}); pawn && !m_movingPawn)
        movePawn(pawn);
}

// What came of the move, on every device; the server counts one of the reports.
void GameService::reportMove()
{
    m_turn = Turn::Throw;
    m_gameLayer->stopCD();
    auto* user = UserDao::getInstance();
    if (const auto beaten = m_move.allBeaten(); !beaten.empty())
        user->netTurnOver(true, false, false, beaten.back().player, beaten.back().pawn + 1);
    else if (m_move.isHome)
        user->netTurnOver(false, true, false, m_move.pawn.player, m_move.pawn.pawn + 1);
    else
        user->netTurnOver(false, false, false, 0, 0);
}

// Ludo puts a late player on auto-play instead.
void GameService::timeOut(int playerNum)
{
    if (!isRunning() || isLudo() || !isOnline())
        return;
    m_gameLayer->stopCD();
    PlayerData* player = getPlayerData(playerNum);
    if (!player)
        return logFault("Time is up for a player who is not in the game");
    if (player->getTimeOutLeftCount() < 1)
        return;
    player->setTimeOutLeftCount(player->getTimeOutLeftCount() - 1);
    m_gameLayer->setTimeOutPoint(playerNum, player->getTimeOutLeftCount());
}

void GameService::checkNetPlayerNum()
{
    PlayerData* last = nullptr;
    for (const auto& [number, player] : m_players) {
        if (!player->getIsActivity())
            continue;
        if (last)
            return;
        last = player;
    }
    if (!last)
        return;
    ++m_finishedCount;
    m_curPlayerIndex = m_movePlayerIndex = last->getPlayerNum();
    last->setIsActivity(false);
    post("game_over", last->getPlayerNum());
}

void GameService::sendAllPlayerCheckerboardInfo()
{
    if (!isLudo())
        return;
    if (!m_netCells)
        m_netCells = CellArrayNet::createInstance();
    for (const auto& [number, player] : m_players)
        for (int i = 0; i < player->getPlayerCellNum(); ++i) {
            const ChessmanSprite* pawn = player->getPlayerCell(i);
            m_netCells->setPlayerNetCell(number, pawn->getCellNum(), pawn->getCurIndex(), i);
        }
    PlayerService::getInstance()->sendAllPlayerCheckerboardInfo(m_netCells);
}

// The server's board replaces the own one. What it says of no pawn, square or place is left out.
void GameService::resetCheckerboard(CellArrayNet* board)
{
    if (!getIsGaming() || !board)
        return;
    finishMove();
    int finished = 0;
    for (const auto& [number, player] : m_players) {
        const auto* cells = board->getPlayerNetCell(number);
        const auto* state = board->getPlayerDataNet(number);
        if (!cells || !state)
            continue;
        if (!state->empty()) {
            const bool hasCaptured = state->front()->getIntValue() != 0;
            player->setIsBeatPlayer(hasCaptured);
            if (m_flyGameCell && isQuick())
                m_flyGameCell->initEntryUI(player->getDirection(), hasCaptured);
        }
        for (const auto& cell : *cells)
            if (ChessmanSprite* pawn = player->getPlayerCell(cell->getCellNum() - 1);
                pawn && cell->getGrideNum() >= 0 && cell->getGrideNum() <= m_board.wayLength())
                replacePawn(pawn, cell->getGrideNum());
        const int place = state->size() > 1 ? (*state)[1]->getIntValue() : 0;
        if (place < 1 || place > int(m_players.size()))
            continue;
        ++finished;
        player->setIsOver(true);
        player->setIsActivity(false);
        m_rankPlayers.emplace(place, player);
        showFistWinSign(*player, place);
    }
    if (finished > 0)
        m_finishedCount = finished;
    m_gameLayer->showLoading(false);
}

void GameService::replacePawn(ChessmanSprite* pawn, rules::Step step)
{
    if (GridCell* square = pawn->getGridCell())
        square->removePlayerCell(pawn);
    pawn->stopAllActions();
    pawn->playAnimationByType(Idle, true);
    pawn->setScale(pawn->getOriginScale());
    putOnSquare(pawn, step);
    if (step == 0)
        putOnBase(pawn);
}
