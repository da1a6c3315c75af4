/*
 * Looks at the boards alone, without a game: Ludo for four to six seats, and the six maps of
 * Snakes & Ladders. The first test measures the distance between squares that follow each other on
 * a way, the second follows each jump to its end.
 */
#include "GameTest.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/SnakeLayer/SnakeGameCell.h"

#include <set>

class BoardsTest : public GameTest { };

// Whoever walks by numbers never jumps: round the ring, and up each home column to the middle.
TEST_F(BoardsTest, LudoSquaresFollowEachOther)
{
    for (int seats = 4; seats <= 6; ++seats) {
        const auto board = FlyGameCell::createInstance(seats);
        const int ring = 13 * seats;
        const float square = board->getGridCellByTag(1)->size().width;
        const auto expectNeighbours = [&](int from, int to) {
            const float way =
                board->getGridNodeByTag(from)->position().distance(board->getGridNodeByTag(to)->position());
            EXPECT_GT(way, square * 0.9f) << seats << " seats, from " << from << " to " << to;
            EXPECT_LT(way, square * 2.1f) << seats << " seats, from " << from << " to " << to;
        };
        // The remainder closes the ring: with four seats square 52 is followed by 52 % 52 + 1 = 1.
        for (int number = 1; number <= ring; ++number)
            expectNeighbours(number, number % ring + 1);
        for (int seat = 1; seat <= seats; ++seat) {
            // With four seats, seat 2 starts at 15 and turns from 13 into its column, 59 to 64.
            // For seat 1 the start is 2, and start - 2 would be 0, so the last square of the ring
            // takes its place.
            const int start = 13 * seat - 11, home = ring + 6 * seat - 5;
            expectNeighbours(seat == 1 ? ring : start - 2, home);
            for (int step = 0; step < 5; ++step)
                expectNeighbours(home + step, home + step + 1);
            EXPECT_TRUE(board->isProtectCell(start));
        }
        // The ring has 13 squares for each seat and the columns 6, so with four seats 76 is the
        // last number and 77 has no square.
        EXPECT_EQ(board->getGridCellByTag(19 * seats + 1), nullptr);
    }
}

TEST_F(BoardsTest, SnakesAndLaddersLeadWhereTheyEnd)
{
    for (int map = 1; map <= 6; ++map) {
        const auto board = SnakeGameCell::createInstance(map);
        std::set<int> ends;
        int snakes = 0;
        for (int number = 1; number <= 100; ++number) {
            const int end = board->getGridCellByTag(number)->getJumpTarget();
            if (!end)
                continue;
            const std::string jump = "map " + std::to_string(map) + ", from " + std::to_string(number)
                + " to " + std::to_string(end);
            // No two jumps may share an end, because the path of a snake is looked up by the
            // square where it ends.
            EXPECT_TRUE(ends.insert(end).second) << jump;
            EXPECT_EQ(board->getGridCellByTag(end)->getJumpTarget(), 0) << jump;
            const auto* way = board->getSnakePointListByTag(end);
            ASSERT_TRUE(way) << jump;
            // A ladder has a list without points, a snake one with points. Where no jump ends
            // there is no list at all, as square 100 shows below.
            EXPECT_EQ(way->empty(), end > number) << jump;
            if (way->empty())
                continue;
            ++snakes;
            // The points must run from the snake's start to its end, each within 50 of its square,
            // so a reversed list would fail.
            EXPECT_LT(way->front().distance(board->getGridCellByTag(number)->getGridPosition()), 50) << jump;
            EXPECT_LT(way->back().distance(board->getGridCellByTag(end)->getGridPosition()), 50) << jump;
        }
        EXPECT_GE(snakes, 4);
        EXPECT_EQ(board->getSnakePointListByTag(100), nullptr);
    }
}
