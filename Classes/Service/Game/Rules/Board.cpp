/*
 * Numbers the squares and turns a seat's own step into such a number. In Ludo the ring comes first
 * with 13 squares a seat, then six squares of home column for each, so four seats make 52 + 24 =
 * 76. All seats count the same steps, and squareAt shifts them by 13 a seat.
 */
#include "Service/Game/Rules/Board.h"

#include <algorithm>

namespace rules {

Board::Board(EM_GAME_TYPE type, int seats, int squares)
    : m_type(type)
    , m_seats(seats)
    , m_squares(std::size_t(squares) + 1)
{
}

Board Board::ludo(int players)
{
    // Two or three players still get the board with four seats.
    const int seats = std::clamp(players, 4, 6);
    Board board(Ludo, seats, 19 * seats);
    for (int arm = 0; arm < seats; ++arm) {
        board.m_squares[std::size_t(13 * arm + 2)].isSafe = true; // where a seat starts
        board.m_squares[std::size_t(13 * arm + 10)].isSafe = true;
    }
    return board;
}

Board Board::snakesAndLadders() { return {SnakesAndLadders, 4, 100}; }

int Board::squareAt(int seat, Step step) const
{
    if (step < 1 || step > wayLength() || seat < 1 || seat > m_seats)
        return 0;
    if (!isLudo())
        return step;
    const int ring = 13 * m_seats;
    const bool isInHomeColumn = step > lastOnRing() && step <= home();
    // With four seats the columns begin at step 52: seat 1 has squares 53 to 58, seat 2 has 59 to
    // 64.
    if (isInHomeColumn)
        return ring + 6 * (seat - 1) + step - lastOnRing();
    const int stepsOnRing = step == detour() ? ring : step;
    // Seat 1 starts on square 2 and seat 2 on 15. The detour counts as step 52, which wraps round
    // to square 1 for seat 1.
    return (13 * (seat - 1) + stepsOnRing) % ring + 1;
}

const Board::Square& Board::square(int number) const
{
    // Numbers off the board get entry 0, which mark never changes, so they have no effect on a
    // pawn.
    return m_squares[number >= 1 && number <= squares() ? std::size_t(number) : 0];
}

void Board::mark(int number, Square square)
{
    if (number >= 1 && number <= squares())
        m_squares[std::size_t(number)] = square;
}

} // namespace rules
