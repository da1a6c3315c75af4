/*
 * Plays a table of single moves on LudoBoard and compares where the pawn ends and how many others
 * are sent back. Each row gets a fresh board, its pawns are put down, and pawn 1 of seat 1 moves
 * by the thrown number. Places count from each seat's own start: 0 is the base and 57 is home, so
 * two seats know the same square by different numbers.
 */
#include "LudoBoard.h"

#include <gtest/gtest.h>

namespace {

struct Standing {
    int seat, pawn, place;
};

struct MoveCase {
    const char* name;
    bool quick;
    std::vector<Standing> before;
    int point; // thrown for seat 1, whose first pawn moves
    int after; // -1: it cannot move
    int victims = 0; // pawns of the others that went back to their bases
    bool hasCaptured = false;
};

// Quick rules put 58 between 51 and 1: from 49 a five walks 50, 51, 58, 1, 2, unless a capture has
// opened the column, where it ends on 54. Flying adds 12: 15 and a four make 19 and go on to 31,
// unless a pawn is captured on 19.
const MoveCase moves[] = {{"only a six leaves the base", false, {}, 5, -1},
    {"a six leaves the base", false, {}, 6, 1}, {"home by the exact number", false, {{1, 1, 51}}, 6, 57},
    {"not beyond home", false, {{1, 1, 52}}, 6, -1},
    // Seat 3 starts half a round ahead: its square 1 is the 27th of seat 1.
    {"captures a lone pawn", false, {{1, 1, 27}, {3, 1, 3}}, 2, 29, 1},
    {"two protect each other", false, {{1, 1, 27}, {3, 1, 3}, {3, 2, 3}}, 2, 29, 0},
    {"safe squares protect", false, {{1, 1, 25}, {3, 1, 1}}, 2, 27, 0},
    {"nobody is captured in the home column", false, {{1, 1, 50}, {3, 1, 27}}, 3, 53, 0},
    // From 19 to 31 over the home column of seat 3.
    {"flies on", false, {{1, 1, 15}}, 4, 31}, {"captures instead", false, {{1, 1, 15}, {2, 1, 6}}, 4, 19, 1},
    {"captures below and where it lands", false, {{1, 1, 15}, {3, 1, 55}, {3, 2, 5}}, 4, 31, 2},
    {"flies over two", false, {{1, 1, 15}, {3, 1, 55}, {3, 2, 55}}, 4, 31, 0},
    {"quick rules turn away before the column", true, {{1, 1, 49}}, 5, 2},
    {"quick rules stop before the start", true, {{1, 1, 51}}, 1, 58},
    {"quick rules go on from there", true, {{1, 1, 58}}, 3, 3},
    {"a capture opens the column", true, {{1, 1, 49}}, 5, 54, 0, true}};

TEST(LudoBoard, PawnsEndWhereTheRulesSay)
{
    for (const MoveCase& move : moves) {
        SCOPED_TRACE(move.name);
        LudoBoard board(move.quick);
        if (move.hasCaptured)
            board.setCaptured(1);
        for (const Standing& pawn : move.before)
            board.put(pawn.seat, pawn.pawn, pawn.place);
        ASSERT_EQ(board.canMove(1, 1, move.point), move.after >= 0);
        if (move.after < 0)
            continue;
        board.move(1, 1, move.point);
        EXPECT_EQ(board.at(1, 1), move.after);
        int victims = 0;
        // A victim is known by place 0, so no row may start another seat's pawn in its base.
        for (const Standing& pawn : move.before)
            victims += pawn.seat != 1 && board.at(pawn.seat, pawn.pawn) == 0;
        EXPECT_EQ(victims, move.victims);
    }
}

} // namespace
