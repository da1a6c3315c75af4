/*
 * Plays games at the pace of the screen. play() moves the stage on in ticks of 0.1 s, and before
 * each tick act() throws or chooses for the players at the device when the time for it has come.
 * onThrow() notes that a throw is due, and uses that moment to compare pawns and squares with the
 * game through checkBoard(). forgetTurn() clears what is still pending from a game that was left.
 */
#include "ShownTableTest.h"

#include "Data/Messages.h"
#include "GameUI/BaseLayer/GridCell.h"
#include "base/Random.h"

#include <algorithm>

void ShownTableTest::start(Kind kind)
{
    forgetTurn();
    TableTest::start(kind);
}

void ShownTableTest::forgetTurn()
{
    TableTest::forgetTurn();
    m_isAsked = false;
    m_rollEnds = 0;
}

void ShownTableTest::play(int throws, float seconds)
{
    constexpr float tick = 0.1f;
    // m_throws counts on through several calls, so the limit is set from its present value.
    const int last = m_throws + throws;
    const double end = Stage::get().time() + seconds;
    // The watch for a standstill starts now, so time that passed before this call is not held
    // against the game.
    m_lastThrow = Stage::get().time();
    while (!game.getIsEnd() && m_throws < last && Stage::get().time() < end && !HasFailure()) {
        ASSERT_LT(Stage::get().time(), m_lastThrow + 20) << "the game stands still";
        act();
        Stage::get().step(tick);
    }
}

// The dice rolls for a while, and a choice takes its time.
void ShownTableTest::act()
{
    const double now = Stage::get().time();
    // The flag is cleared before the throw, so a new request that comes while throwing is not
    // wiped out.
    if (std::exchange(m_isAsked, false)) {
        game.throwPoint(0);
        m_rollEnds = now + 0.5;
    }
    // Zero means that no roll is on. A throw at 10.0 s ends its roll at 10.5 s, and a pawn is
    // chosen from 10.8 s on.
    if (m_rollEnds > 0 && now >= m_rollEnds) {
        m_rollEnds = 0;
        m_choiceEnds = now + 0.3;
        post(messages::moveWithPoint);
    }
    const auto& [player, pawns, isForced, isForfeited, sixes] = game.choice();
    if (now >= m_choiceEnds && !pawns.empty() && !game.isComputer(player))
        game.choosePawn({player, pawns[std::size_t(random::number(0, int(pawns.size()) - 1))]});
}

void ShownTableTest::onThrow(int playerNum)
{
    TableTest::onThrow(playerNum);
    ++m_throws;
    m_lastThrow = Stage::get().time();
    m_isAsked = !game.isComputer(playerNum);
    checkBoard();
}

// Every pawn stands where the game says, and every square knows who stands on it.
void ShownTableTest::checkBoard()
{
    std::map<GridCell*, int> standing;
    for (const auto& [number, player] : game.getPlayerDataList()) {
        const auto& steps = game.position().player(number).pawns;
        ASSERT_EQ(player->getPlayerCellNum(), int(steps.size()));
        for (int i = 0; i < player->getPlayerCellNum(); ++i) {
            const ChessmanSprite* pawn = player->getPlayerCell(i);
            const rules::Step step = steps[std::size_t(i)];
            // Steps count from 1 and squares of the way from 0. A pawn at step 0 asks for -1, gets
            // no square and has to stand at its origin.
            GridCell* square = game.getPlayerGridCell(number, step - 1);
            EXPECT_EQ(pawn->getCurIndex(), step) << number << "." << i;
            EXPECT_EQ(pawn->getGridCell(), square) << number << "." << i << " at " << step;
            if (square) {
                ++standing[square];
                EXPECT_EQ(std::ranges::count(square->pawns(), pawn), 1) << number << "." << i;
            } else {
                EXPECT_LT(pawn->position().distance(pawn->getOriginPoint()), 1) << number << "." << i;
            }
        }
    }
    // Together with the check above, equal counts mean that no square still lists a pawn that has
    // left it.
    for (const auto& [square, count] : standing)
        EXPECT_EQ(square->getChessmanCount(), count) << "square " << square->getIdx();
}
