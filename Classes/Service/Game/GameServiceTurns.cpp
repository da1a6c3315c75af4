/*
 * Runs the turns of a game. enableThrow asks the player or the computer for a throw, takePoint
 * records it, moveWithPoint judges it against the position and choosePawn sends a pawn on its way.
 * m_turn tells which step is due and stops calls that come at the wrong moment, while m_verdict
 * carries the permitted pawns from the judgement to the choice. Online the throw comes in through
 * setCurPoint and the chosen pawn goes out to the server instead of moving at once.
 */
#include "Service/Game/GameService.h"

#include "Data/Messages.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/GameLog.h"
#include "Service/Game/Counters.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Rules/ComputerPlayer.h"
#include "Service/Game/Rules/SteeredDice.h"
#include "Service/Game/UserDao.h"
#include "base/Log.h"
#include "base/Random.h"

#include <algorithm>

static constexpr float pauseBetweenPlayers = 0.3f;
static constexpr float timeToThink = 1.0f; // of the computer
static constexpr int smartFromLevel = 4; // the computer, by the user's level

bool GameService::isMyTurn() const
{
    // The user is known by his place on the screen, so this holds only after giveDirections has
    // run.
    const PlayerData* player = getPlayerData(m_curPlayerIndex);
    return getIsGaming() && player && player->getDirection() == OwnDirection;
}

void GameService::nextPlayer()
{
    if (!isRunning())
        return;
    m_table->endTurn();
    // 0 means that nobody is left to play.
    const int next = rules::nextPlayer(m_position, m_curPlayerIndex);
    if (!next)
        return;
    m_curPlayerIndex = next;
    enableThrow();
    m_table->startTurn();
    if (isMyTurn())
        ++m_counts.rounds;
}

void GameService::delayNextPlayer()
{
    m_turn = Turn::NextPlayer;
    m_table->once("nextPlayer", pauseBetweenPlayers, [this] {
        // The turn may have gone on during the pause, for instance when removePlayer calls
        // nextPlayer itself. Without this test a player would be skipped.
        if (m_turn == Turn::NextPlayer)
            nextPlayer();
    });
}

void GameService::enableThrow()
{
    m_turn = Turn::Throw;
    // Clears the pawns of the last throw, so that a late choice finds none to move.
    m_verdict = {};
    post(isComputer(m_curPlayerIndex) ? messages::aiThrow : messages::throwEnable, m_curPlayerIndex);
}

int GameService::throwPoint(int point)
{
    // 0 tells the caller that no throw was due.
    if (!isRunning() || m_turn != Turn::Throw)
        return 0;
    // 0 asks for a random throw; any other number is taken as it is.
    if (point == 0)
        point = getRealRandomPoint();
    GAME_LOG("throw point %d", point);
    if (!isOnline()) // there it counts when the server has told everyone
        takePoint(point);
    return point;
}

void GameService::setCurPoint(int point)
{
    // takePoint uses the point less one as an index into six counters, so a 0 or a 7 would write
    // outside them.
    if (point < 1 || point > 6)
        logFault("The server reports a throw that no dice shows");
    else if (isOnline())
        takePoint(point);
}

void GameService::takePoint(int point)
{
    m_turn = Turn::Choice;
    m_curPoint = point;
    ++m_counts.points[std::size_t(point - 1)];
}

bool GameService::hasPawnOutside() const
{
    // Step 0 is not yet on the board and home is the end, so only the steps between them count.
    return std::ranges::any_of(m_position.player(m_curPlayerIndex).pawns,
        [this](rules::Step step) { return step > 0 && step != m_position.board.home(); });
}

// A seat with no pawn outside gets the face that brings one out more often after every miss.
int GameService::getRealRandomPoint() const
{
    PlayerData* player = getPlayerData(m_curPlayerIndex);
    return player && !hasPawnOutside() ? player->getRandomPoint(isLudo() ? 6 : 1) : random::number(1, 6);
}

int GameService::getRandomPoint()
{
    constexpr int skilledFromLevel = 6;
    PlayerData* player = getPlayerData(m_curPlayerIndex);
    if (!getIsGaming())
        return 1;
    if (!player || !hasPawnOutside())
        return getRealRandomPoint();
    const int losses = Counters::getConsecutiveFailures();
    const PlayerData* own = getMyPlayerData();
    // Skill needs level 6, at least the second game since resetGame began counting, and no loss in
    // a row. Level 7 in the second game qualifies, but not after a lost game.
    const rules::Steering steering{.user = own ? own->getPlayerNum() : 1,
        .isSkilled = OwnAccount::getLevel() >= skilledFromLevel && m_gameBureau >= 2 && losses < 1,
        .isAgainstComputer = getGameMode() == AgainstComputer,
        .isOnOneDevice = getGameMode() == PassAndPlay,
        .lossesInARow = losses};
    // The count of misses goes into steeredPoint, which may change it, and then back to the
    // player, so that it lasts from one throw to the next.
    int missed = player->getEndThrowNum();
    const int point = rules::steeredPoint(m_position, m_curPlayerIndex, steering, missed);
    player->setEndThrowNum(missed);
    return point;
}

// The dice lies: which pawns may move? True when there is one.
bool GameService::judgeThrow()
{
    // When debugging, the row of sixes starts again before each judgement, and the first permitted
    // pawn moves without a choice.
    const bool isDebug = GMConfigData::getIntForKey("isDebug") != 0;
    if (isDebug)
        m_position.player(rules::moverOf(m_position, m_curPlayerIndex)).sixesInARow = 0;
    m_verdict = rules::judge(m_position, m_curPlayerIndex, m_curPoint);
    m_verdict.isForced = m_verdict.isForced || (isDebug && !m_verdict.pawns.empty());
    return !m_verdict.pawns.empty();
}

// From here on the throw counts, whatever came of it.
void GameService::closeThrow()
{
    if (!m_verdict.player)
        return;
    // Booked only when the throw closes. Written earlier, a second judgement of the same throw, as
    // in savedGame, would start from a changed count.
    m_position.player(m_verdict.player).sixesInARow = m_verdict.sixesInARow;
    showPosition();
}

void GameService::moveWithPoint()
{
    if (!isRunning() || m_turn != Turn::Choice)
        return;
    m_table->showDice();
    if (!judgeThrow()) {
        // Nothing can move, so the throw is spent. Offline the turn passes on after a pause;
        // online it does not pass on from here.
        closeThrow();
        if (!isOnline())
            delayNextPlayer();
        return;
    }
    // Has to be set before the forced move too, because choosePawn refuses without it.
    m_canChoose = true;
    if (m_verdict.isForced)
        return choosePawn({m_verdict.player, m_verdict.pawns.front()});
    m_table->choose(m_verdict, m_curPoint);
    if (isComputer(m_verdict.player))
        m_table->once("aiMove", timeToThink, [this] { aiMove(); });
}

void GameService::aiMove()
{
    // Time has passed since the throw, so the game may have stopped or the verdict been cleared.
    if (!isRunning() || m_verdict.pawns.empty())
        return;
    const bool isSmart = OwnAccount::getLevel() >= smartFromLevel;
    choosePawn({m_verdict.player, rules::choosePawn(m_position, m_verdict, m_curPoint, isSmart)});
}

void GameService::choosePawn(rules::PawnId pawn)
{
    // Only a pawn of the verdict is taken, and only once per throw: the flag falls below before
    // the move begins, so a second tap does nothing.
    if (!isRunning() || !m_canChoose || pawn.player != m_verdict.player
        || std::ranges::find(m_verdict.pawns, pawn.pawn) == m_verdict.pawns.end())
        return;
    m_canChoose = false;
    // The server counts pawns from 1, so pawn 0 is sent as 1. During automatic play nothing is
    // sent.
    if (!isOnline())
        movePawn(pawn);
    else if (!m_table->isAutoPlaying())
        UserDao::getInstance()->netMove(pawn.pawn + 1); // the server lets everyone move it
}
