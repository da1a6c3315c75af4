/*
 * Checks how a seat's steps map onto the numbered squares of a ludo board, first by hand-picked
 * examples and then by counting whole ways. Both tests rest on squareAt, where step 0 is the base.
 */
#include "Service/Game/Rules/Board.h"

#include <gtest/gtest.h>
#include <set>

using namespace rules;

TEST(Board, EachSeatWalksTheRingFromItsStartIntoItsOwnColumn)
{
    const Board board = Board::ludo(2);
    EXPECT_EQ(board.home(), 57);
    const auto squares = [&](int seat, std::initializer_list<Step> steps) {
        std::vector<int> numbers;
        for (Step step : steps)
            numbers.push_back(board.squareAt(seat, step));
        return numbers;
    };
    // Steps 1 to 51 run along the ring, 52 to 57 up the column, and 58 is the ring square that the
    // column bypasses. Seat 2 enters 13 squares after seat 1, so its step 1 is 2 + 13 = 15.
    EXPECT_EQ(squares(1, {0, 1, 51, 52, 57, 58, 59}), (std::vector{0, 2, 52, 53, 58, 1, 0}));
    EXPECT_EQ(squares(2, {1, 38, 39, 51, 52, 57, 58}), (std::vector{15, 52, 1, 13, 59, 64, 14}));
    EXPECT_EQ(squares(4, {1, 12, 13, 51, 52, 57, 58}), (std::vector{41, 52, 1, 39, 71, 76, 40}));
}

TEST(Board, EveryWayVisitsTheWholeRingOnceAndItsOwnColumn)
{
    for (int players : {4, 5, 6}) {
        const Board board = Board::ludo(players);
        std::set<int> columns;
        for (int seat = 1; seat <= players; ++seat) {
            std::set<int> ring;
            for (Step step = 1; step <= board.wayLength(); ++step) {
                const int square = board.squareAt(seat, step);
                // insert answers false for a square seen before. ring is new for each seat but
                // columns is shared, so two seats with a common column square fail too.
                EXPECT_TRUE((square <= 13 * players ? ring : columns).insert(square).second) << square;
            }
            EXPECT_EQ(ring.size(), std::size_t(13 * players));
        }
        EXPECT_EQ(columns.size(), std::size_t(6 * players));
        EXPECT_EQ(*columns.rbegin(), board.squares());
    }
}
