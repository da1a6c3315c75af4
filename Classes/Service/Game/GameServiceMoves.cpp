#include "Service/Game/GameService.h"

#include "Data/Messages.h"
#include "LibZelkor/Util/GameLog.h"
#include "Service/Game/UserDao.h"

#include <algorithm>

static constexpr int pointsForHome = 10, pointsForCapture = 2;

// The rules say at once all that the move does, and the game stands so from here on. The table shows it.
void GameService::movePawn(rules::PawnId pawn)
{
    m_beforeMove = m_position;
    closeThrow();
    m_verdict.pawns.clear();
    m_move = rules::move(m_position, pawn, m_curPoint);
    GAME_LOG("move to target %d", m_move.walk.back());
    if (!m_move.allBeaten().empty())
        GAME_LOG("beat");
    showPosition();
    m_turn = Turn::Walk;
    m_isLanding = true;
    m_table->move(
        m_move, [this] { land(); }, [this] { passOn(); });
    post(messages::pawnMoves, pawn.player);
}

// What has come of the move counts when it is seen, or before the game is saved or left.
void GameService::land()
{
    if (!std::exchange(m_isLanding, false))
        return;
    const auto [player, pawn] = m_move.pawn;
    if (isOnline())
        UserDao::getInstance()->netUpdateMyCell(player, pawn + 1, m_move.end());
    countMove();
    if (!m_move.hasFinished)
        return;
    m_standings.finish(player);
    post(messages::gameOver, player);
}

void GameService::countMove()
{
    const auto beaten = m_move.allBeaten();
    const auto isOwn = [this](int player) { return m_position.player(player).seat == OwnDirection; };
    m_counts.beaten += int(std::ranges::count_if(beaten, isOwn, &rules::PawnId::player));
    m_counts.home += m_move.isHome && isOwn(m_move.pawn.player);
    const int points = pointsForCapture * int(beaten.size()) + (m_move.isHome ? pointsForHome : 0);
    if (isLocalLudo() && points > 0)
        addLocalScore(m_move.pawn.player, points);
}

// Who throws next, once every captured pawn is back in its base.
void GameService::passOn()
{
    if (isOnline())
        return reportMove();
    if (!isRunning())
        return;
    if (m_move.throwsAgain)
        enableThrow();
    else if (isLudo() ? m_move.hasFinished && getGameMode() == AgainstComputer : !m_move.ride)
        nextPlayer();
    else
        delayNextPlayer();
}

// What is still on its way has arrived, for a picture of the board between two moves.
void GameService::arrive()
{
    land();
    m_table->place(m_position);
}

void GameService::addLocalScore(int playerNum, int points)
{
    m_standings.addPoints(playerNum, points);
    m_table->showScores(m_standings.totals);
}
