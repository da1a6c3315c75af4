/*
 * Makes single moves on small hand-made positions and looks at both results, the Move that comes
 * back and the Position that has changed. walk lists the steps a pawn passes; move takes it there
 * and settles captures, flights, rides, the extra throw and whether the player has finished. A
 * beaten pawn is back on step 0.
 */
#include "Service/Game/Rules/Moves.h"

#include "Positions.h"

#include <gmock/gmock.h>

using namespace rules;
using testing::ElementsAre;
using testing::IsEmpty;

// On the board for four, seat 3 starts half a ring behind seat 1: its step 5 is seat 1's step 31.

TEST(Moves, WhereAWalkEnds)
{
    struct Case {
        const char* rule;
        bool isQuick, hasCaptured;
        Step from;
        int point;
        std::vector<Step> walk;
    };
    // With the column closed a quick pawn goes from 51 to 58 and on to 1, so 49 and a five give
    // 50, 51, 58, 1, 2. A pawn on 58 has already passed the entrance and goes round again even
    // after a capture.
    const std::vector<Case> cases{
        {"one square out of the base", false, false, 0, 6, {1}},
        {"into the home column", false, false, 50, 3, {51, 52, 53}},
        {"the column is closed before the first capture", true, false, 49, 5, {50, 51, 58, 1, 2}},
        {"a stop on the detour", true, false, 51, 1, {58}},
        {"and on from there", true, false, 58, 3, {1, 2, 3}},
        {"round again, though the column has opened", true, true, 58, 2, {1, 2}},
        {"open after a capture", true, true, 51, 6, {52, 53, 54, 55, 56, 57}},
    };
    for (const Case& c : cases) {
        Position game = ludo({{1, {c.from}}, {3, {}}});
        game.isQuick = c.isQuick;
        game.player(1).hasCaptured = c.hasCaptured;
        EXPECT_EQ(walk(game, {1, 0}, c.point), c.walk) << c.rule;
    }
}

TEST(Moves, WhoIsCaptured)
{
    struct Case {
        const char* rule;
        std::map<int, std::vector<Step>> pawns; // the first of player 1 moves by 3
        std::vector<PawnId> beaten;
        bool isTeamGame = false;
    };
    // Nearly all meet on step 31 of seat 1. That square is step 18 for seat 2 (18 + 13), step 5
    // for seat 3 (5 + 26) and step 44 for seat 4 (44 + 39 - 52). In teams the numbers decide: two
    // partners beat one or two rivals, not three.
    const std::vector<Case> cases{
        {"a rival alone on the square", {{1, {28}}, {3, {5}}}, {{3, 0}}},
        {"nobody who stands with another", {{1, {28}}, {3, {5, 5}}}, {}},
        {"not even with one of a third player", {{1, {28}}, {2, {18}}, {3, {5}}}, {}},
        {"nobody on a safe square", {{1, {24}}, {3, {1}}}, {}},
        {"none of one's own", {{1, {28, 31}}, {3, {0}}}, {}},
        {"no partner", {{1, {28}}, {2, {0}}, {3, {5}}, {4, {0}}}, {}, true},
        {"a rival whom two of a team meet", {{1, {28, 31}}, {2, {18}}, {3, {0}}, {4, {0}}}, {{2, 0}}, true},
        {"also two rivals", {{1, {28}}, {2, {18}}, {3, {5}}, {4, {44}}}, {{2, 0}, {4, 0}}, true},
        {"but no three", {{1, {28}}, {2, {18, 18}}, {3, {5}}, {4, {44}}}, {}, true},
    };
    for (const Case& c : cases) {
        Position game = c.isTeamGame ? inTeams(ludo(c.pawns)) : ludo(c.pawns);
        const Move made = move(game, {1, 0}, 3);
        EXPECT_EQ(made.beaten, c.beaten) << c.rule;
        EXPECT_EQ(made.throwsAgain, !c.beaten.empty()) << c.rule;
        EXPECT_EQ(game.player(1).hasCaptured, !c.beaten.empty()) << c.rule;
        for (PawnId victim : c.beaten)
            EXPECT_EQ(game.step(victim), 0) << c.rule;
    }
}

TEST(Moves, TwoOfATeamDriveOutARivalBeforeTheyPart)
{
    // Both pawns and the rival share one square, as 18 + 13 = 31. The capture happens on the
    // square that the pawn leaves, hence beatenAtStart, and it earns a throw all the same.
    Position game = inTeams(ludo({{1, {31, 31}}, {2, {18}}, {3, {}}, {4, {}}}));
    const Move made = move(game, {1, 0}, 2);
    EXPECT_THAT(made.beatenAtStart, ElementsAre(PawnId{2, 0}));
    EXPECT_EQ(game.step({1, 0}), 33);
    EXPECT_TRUE(made.throwsAgain);
}

TEST(Moves, AFlightCapturesOnItsWayAndGrantsOneThrow)
{
    // 17 + 2 = 19 is the marked square, and the flight goes twelve further, to 31. On its way it
    // beats the pawn on step 55, inside seat 3's column, and at its end the one on 5 + 26 = 31.
    Position game = ludo({{1, {17}}, {3, {55, 5}}});
    const int start = game.board.squareAt(1, 19);
    game.board.mark(start, {.flySeat = 1});
    Position other = game;
    const Move made = move(game, {1, 0}, 2);
    ASSERT_TRUE(made.flight);
    EXPECT_EQ(game.step({1, 0}), 31);
    EXPECT_THAT(made.flight->beatenInMiddle, ElementsAre(PawnId{3, 0}));
    EXPECT_THAT(made.flight->beatenAtEnd, ElementsAre(PawnId{3, 1}));
    EXPECT_TRUE(made.throwsAgain);

    other.board.mark(start, {.flySeat = 2}); // another seat's square
    EXPECT_FALSE(move(other, {1, 0}, 2).flight);
}

TEST(Moves, WhenAPlayerHasFinished)
{
    // The third pawn at home still brings a throw. The fourth finishes the player, who gets no
    // further throw and is no longer active.
    Position classic = ludo({{1, {54, 57, 57, 3}}, {3, {}}});
    const Move third = move(classic, {1, 0}, 3);
    EXPECT_TRUE(third.isHome && third.throwsAgain && !third.hasFinished);
    classic.player(1).pawns[3] = 56;
    const Move last = move(classic, {1, 3}, 1);
    EXPECT_TRUE(last.hasFinished && !last.throwsAgain);
    EXPECT_FALSE(classic.player(1).isActive);

    // One pawn at home wins a quick game: 54 + 3 = 57.
    Position game = quick(ludo({{1, {54, 20}}, {3, {}}}));
    game.player(1).hasCaptured = true;
    EXPECT_TRUE(move(game, {1, 0}, 3).hasFinished);
    EXPECT_THAT(game.player(1).pawns, ElementsAre(57, 0, 0, 0)) << "the others clear the board";
}

TEST(Moves, SnakesAndLaddersCarryAPawnAndGrantNothing)
{
    // Steps are square numbers here: 10 + 6 = 16 rides to 30, where player 3 stands, and later 30
    // + 6 = 36 rides to 100.
    Position game = position(Board::snakesAndLadders(), {{1, {10}}, {3, {30}}});
    game.board.mark(16, {.jumpTarget = 30});
    game.board.mark(36, {.jumpTarget = 100});
    const Move ladder = move(game, {1, 0}, 6);
    EXPECT_EQ(ladder.ride, 30);
    EXPECT_EQ(game.step({1, 0}), 30);
    EXPECT_EQ(game.step({3, 0}), 30) << "nobody is captured here";
    EXPECT_FALSE(ladder.throwsAgain);
    EXPECT_TRUE(move(game, {3, 0}, 6).hasFinished) << "carried to the last square";
}
