/*
 * Covers what surrounds a move: which pawns a throw allows, what sixes in a row do, who takes part
 * and who throws next. judge answers with a Verdict, and its count of sixes takes effect only when
 * the caller stores it in the player. nextPlayer answers 0 when nobody is left to throw.
 */
#include "Service/Game/Rules/Turns.h"

#include "Positions.h"

#include <gmock/gmock.h>

using namespace rules;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(Turns, WhichPawnsMayMove)
{
    struct Case {
        const char* rule;
        std::vector<Step> pawns;
        int point;
        std::vector<int> movable;
        bool isForced;
    };
    // The order of the pawns is compared too: with a three, the one on 9 comes before those on 53
    // and 54 in the column. Two pawns on one square are still a forced move, since either gives
    // the same result.
    const std::vector<Case> cases{
        {"only a six leaves the base", {0, 0, 0, 0}, 5, {}, false},
        {"which one leaves is a choice", {0, 0, 0, 0}, 6, {0, 1, 2, 3}, false},
        {"a lone pawn outside moves by itself", {0, 20, 0, 0}, 3, {1}, true},
        {"with a six it may stay", {0, 20, 0, 0}, 6, {0, 1, 2, 3}, false},
        {"two on one square make the same move", {20, 20, 0, 0}, 3, {0, 1}, true},
        {"home is reached exactly", {54, 0, 0, 0}, 5, {}, false},
        {"the last ring square is six from home", {51, 0, 57, 57}, 6, {1, 0}, false},
        {"a pawn that gets home has no choice beside it", {53, 54, 0, 0}, 3, {1}, true},
        {"unless one on the ring can move", {53, 54, 9, 0}, 3, {2, 0, 1}, false},
        {"pawns at home stay there", {57, 57, 57, 30}, 2, {3}, true},
        {"from the detour any throw goes on", {58, 0, 0, 0}, 5, {0}, true},
    };
    for (const Case& c : cases) {
        const Verdict verdict = judge(ludo({{1, c.pawns}, {3, {}}}), 1, c.point);
        EXPECT_EQ(verdict.pawns, c.movable) << c.rule;
        EXPECT_EQ(verdict.isForced, c.isForced) << c.rule;
    }
}

TEST(Turns, AThirdSixInARowIsLost)
{
    Position game = ludo({{1, {5}}, {3, {}}});
    // The count goes to 1, then 2, and the third six sets it back to 0 with no pawn to move. The
    // player still holds 2 after that, so the last line shows that a five clears it as well.
    game.player(1).sixesInARow = judge(game, 1, 6).sixesInARow;
    game.player(1).sixesInARow = judge(game, 1, 6).sixesInARow;
    const Verdict third = judge(game, 1, 6);
    EXPECT_TRUE(third.isForfeited);
    EXPECT_THAT(third.pawns, IsEmpty());
    EXPECT_EQ(third.sixesInARow, 0);
    EXPECT_EQ(judge(game, 1, 5).sixesInARow, 0);
}

TEST(Turns, TheMapOfSnakesIsEnteredWithAOneAndLeftExactly)
{
    const auto mayMove = [](Step step, int point) {
        return !judge(position(Board::snakesAndLadders(), {{1, {step}}}), 1, point).pawns.empty();
    };
    EXPECT_TRUE(mayMove(0, 1));
    EXPECT_FALSE(mayMove(0, 6));
    // 97 + 3 = 100 is the last square; a four would overshoot it.
    EXPECT_TRUE(mayMove(97, 3));
    EXPECT_FALSE(mayMove(97, 4));
    EXPECT_TRUE(judge(position(Board::snakesAndLadders(), {{1, {50}}}), 1, 6).isForced);
}

TEST(Turns, WhoTakesPart)
{
    // Each entry belongs to a seat and its value decides. With two players the seats holding 0 and
    // 2 are taken, with three those holding 0, 1 and 2, so {0, 1, 3, 2} leaves out seat 3.
    EXPECT_EQ(playersInGame({0, 1, 2, 3}, 2), (std::set{1, 3}));
    EXPECT_EQ(playersInGame({1, 2, 3, 0}, 2), (std::set{2, 4}));
    EXPECT_EQ(playersInGame({0, 1, 3, 2}, 3), (std::set{1, 2, 4}));
    EXPECT_EQ(playersInGame({0, 4, 2, 1, 3}, 5), (std::set{1, 2, 3, 4, 5}));
}

TEST(Turns, TheTurnPassesToWhoeverStillPlays)
{
    Position game = ludo({{2, {}}, {4, {}}});
    EXPECT_EQ(nextPlayer(game, 2), 4);
    EXPECT_EQ(nextPlayer(game, 4), 2);
    game.player(2).isActive = false;
    // A player left alone follows himself.
    EXPECT_EQ(nextPlayer(game, 4), 4);
    game.player(4).isActive = false;
    EXPECT_EQ(nextPlayer(game, 4), 0);
}

TEST(Turns, AFinishedPlayerMovesThePartnersPawns)
{
    Position game = inTeams(ludo({{1, {57, 57, 57, 57}}, {2, {}}, {3, {10}}, {4, {}}}));
    game.player(1).isActive = false;
    game.player(1).hasFinished = true;
    // Player 1 is inactive but has finished, so it keeps its turn after 4. judge then answers for
    // player 3, whose pawn on step 10 is the only one a two can move.
    EXPECT_EQ(nextPlayer(game, 4), 1);
    EXPECT_EQ(judge(game, 1, 2).player, 3);
    EXPECT_THAT(judge(game, 1, 2).pawns, ElementsAre(0));

    game.player(1).hasFinished = false; // was thrown out: nobody can throw for it
    EXPECT_EQ(nextPlayer(game, 4), 2);
}
