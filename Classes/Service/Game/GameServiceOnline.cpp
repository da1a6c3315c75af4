#include "Service/Game/GameService.h"

#include "Data/CellArrayNet.h"
#include "Data/Messages.h"
#include "Data/ThrowValue.h"
#include "LibZelkor/Util/GameLog.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/UserDao.h"
#include "base/Log.h"

#include <algorithm>

// The server has named who throws.
void GameService::playerTrun(int playerNum)
{
    if (!isRunning())
        return;
    GAME_LOG("playerTrun ======== %d", playerNum);
    if (m_turn != Turn::Throw)
        arrive(); // for the others it has
    m_curPlayerIndex = playerNum;
    m_table->endTurn();
    m_table->startCountdown(playerNum);
    enableThrow();
    sendAllPlayerCheckerboardInfo();
    if (std::exchange(m_oldIndex, playerNum) != playerNum) {
        m_table->startTurn();
        if (isMyTurn())
            ++m_counts.rounds;
    }
    if (m_table->isAutoPlaying() && playerNum == 1)
        ++m_counts.throws;
}

// The dice lies, on every device. Each tells the server whether a pawn can move; it then asks the mover.
void GameService::checkWithPoint()
{
    if (!isRunning() || m_turn != Turn::Choice)
        return;
    if (!judgeThrow()) {
        closeThrow();
        m_table->stopCountdown();
        UserDao::getInstance()->netTurnOver(false, false, false, 0, 0);
        return;
    }
    if (!isMyTurn())
        m_table->choose(m_verdict, m_curPoint);
    UserDao::getInstance()->netDiceOver();
}

void GameService::playerMove(const ThrowValue& move)
{
    if (!isRunning() || !m_curPoint) // nobody has thrown
        return;
    m_table->stopCountdown();
    const rules::PawnId pawn{move.getPlayerNum(), move.getCellNum() - 1};
    if (!m_isLanding && m_position.has(pawn))
        movePawn(pawn);
}

// What came of the move, on every device; the server counts one of the reports.
void GameService::reportMove()
{
    m_turn = Turn::Throw;
    m_table->stopCountdown();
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
    m_table->stopCountdown();
    PlayerData* player = getPlayerData(playerNum);
    if (!player)
        return logFault("Time is up for a player who is not in the game");
    if (player->getTimeOutLeftCount() < 1)
        return;
    player->setTimeOutLeftCount(player->getTimeOutLeftCount() - 1);
    m_table->showChances(playerNum, player->getTimeOutLeftCount());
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
    m_curPlayerIndex = last->getPlayerNum();
    finish(m_curPlayerIndex);
}

// Without a walk that this device has seen.
void GameService::finish(int playerNum)
{
    m_standings.finish(playerNum);
    m_position.player(playerNum).isActive = false;
    showPosition();
    post(messages::gameOver, playerNum);
}

void GameService::sendAllPlayerCheckerboardInfo()
{
    if (!isLudo())
        return;
    if (!m_netCells)
        m_netCells = CellArrayNet::createInstance();
    for (const auto& [number, player] : m_players) {
        const auto& pawns = m_position.player(number).pawns;
        for (int pawn = 0; pawn < int(pawns.size()); ++pawn)
            m_netCells->setPlayerNetCell(number, pawn + 1, pawns[std::size_t(pawn)], pawn);
    }
    GameRequests::sendAllPlayerCheckerboardInfo(m_netCells);
}

// The server's board replaces the own one, and whoever has got a place meanwhile finishes as with a last
// walk. What it says of no pawn, square or place is left out.
void GameService::resetCheckerboard(CellArrayNet* board)
{
    if (!getIsGaming() || !isOnline() || !board)
        return;
    m_table->showReconnecting(false);
    land();
    if (m_isEnd)
        return; // all have seen it
    std::map<int, int> places;
    for (const auto& [number, player] : m_players)
        if (getPlayerData(number) && board->getPlayerNetCell(number) && board->getPlayerDataNet(number))
            if (const int place =
                    takeOver(number, *board->getPlayerNetCell(number), *board->getPlayerDataNet(number)))
                places[place] = number;
    showPosition();
    m_table->place(m_position);
    for (const auto& [place, number] : places)
        if (!m_isEnd && !m_standings.placeOf(number)) {
            m_position.player(number).hasFinished = true;
            finish(number);
        }
}

// Answers the player's place, or 0.
int GameService::takeOver(
    int playerNum, const RecordList<PlayerChessData>& pawns, const RecordList<NetIntValue>& state)
{
    rules::Player& seat = m_position.player(playerNum);
    seat.sixesInARow = 0; // as far as this device knows
    if (!state.empty())
        seat.hasCaptured = state.front()->getIntValue() != 0;
    for (const auto& pawn : pawns)
        if (m_position.has({playerNum, pawn->getCellNum() - 1}) && pawn->getGrideNum() >= 0
            && pawn->getGrideNum() <= m_position.board.wayLength())
            seat.pawns[std::size_t(pawn->getCellNum() - 1)] = pawn->getGrideNum();
    const int place = state.size() > 1 ? state[1]->getIntValue() : 0;
    if (place < 1 || place > int(m_players.size()))
        return 0;
    if (state.size() > 2)
        m_standings.prizes.emplace(place, state[2]->getIntValue());
    return place;
}
