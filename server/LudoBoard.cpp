/*
 * Works out Ludo moves in places that count from each seat's own start, and turns them into
 * squares of the common ring where pawns of different seats meet. A move takes its place from
 * target(), lands there, perhaps captures, and may fly on. choose() weighs the same targets
 * without moving anything. Neither target() nor move() checks the throw, so canMove() has to be
 * asked first.
 */
#include "LudoBoard.h"

#include <algorithm>

namespace {

constexpr int ring = 52;
constexpr int detour = 58;
constexpr int takeOff = 19, touchDown = 31; // of a flight

// The square of the ring, counted from the first seat's start; -1 for a pawn that is not on the ring.
int square(int seat, int place)
{
    // The detour counts as step 52, just before the seat's own start: for seat 1 that is square
    // 51. Seat 2's place 1 and seat 1's place 14 are both square 13.
    int steps = place == detour ? ring : place;
    if (place < 1 || (place >= ring && place != detour))
        return -1;
    return (13 * (seat - 1) + steps - 1) % ring;
}

// The four starts (0, 13, 26, 39) and the squares eight steps after them.
bool isSafe(int square) { return square % 13 == 0 || square % 13 == 8; }

} // namespace

LudoBoard::LudoBoard(bool quickRules)
    : quick(quickRules)
{
    for (int seat = 1; quick && seat <= seats; ++seat)
        put(seat, 1, 1);
}

bool LudoBoard::canMove(int seat, int pawn, int point) const
{
    int place = at(seat, pawn);
    if (place == 0)
        return point == entryPoint();
    // Home takes an exact throw: from 55 a 2 fits and a 3 does not.
    return place == detour || home() - place >= point;
}

int LudoBoard::target(int seat, int pawn, int point) const
{
    int place = at(seat, pawn);
    if (place == 0)
        return 1;
    if (place == detour)
        return point;
    if (!quick || hasCaptured(seat))
        return place + point;
    // From 50 a 2 would enter the column at 52 and stops on 58 instead; a 5 makes 55 and goes
    // round to place 3.
    int steps = place + point;
    return steps == ring ? detour : steps > ring ? steps - ring : steps;
}

Board::Pawn LudoBoard::victim(int seat, int place) const
{
    int where = square(seat, place);
    if (where < 0 || isSafe(where))
        return {};
    Pawn found;
    int standing = 0;
    for (int other = 1; other <= seats; ++other)
        for (int pawn = 1; pawn <= pawnCount(); ++pawn)
            if (square(other, at(other, pawn)) == where) {
                found = {other, pawn};
                ++standing;
            }
    // Pawns of all seats are counted, so two on one square protect each other even when they
    // belong to different seats.
    return standing == 1 && found.seat != seat ? found : Pawn();
}

Board::Pawn LudoBoard::flownOver(int seat) const
{
    constexpr int below = 55;
    const int opposite = (seat + 1) % seats + 1;
    Pawn found;
    for (int pawn = 1; pawn <= pawnCount(); ++pawn)
        if (at(opposite, pawn) == below) {
            if (found)
                return {}; // two protect each other
            found = {opposite, pawn};
        }
    return found;
}

void LudoBoard::capture(int seat, Pawn beaten)
{
    if (!beaten)
        return;
    put(beaten.seat, beaten.number, 0);
    setCaptured(seat);
}

Board::Pawn LudoBoard::land(int seat, int pawn, int place)
{
    // Asked before the pawn is put down, or it would count as a second one there and protect its
    // victim.
    const Pawn beaten = victim(seat, place);
    put(seat, pawn, place);
    capture(seat, beaten);
    return beaten;
}

Board::Outcome LudoBoard::move(int seat, int pawn, int point)
{
    const int place = target(seat, pawn, point);
    Outcome outcome{.captured = land(seat, pawn, place), .reachedHome = place == home()};
    // A capture on 19 ends the move there. Otherwise the flight can capture twice, over the column
    // and on 31; both pawns go back, but the outcome names only one, the one on 31 first.
    if (place == takeOff && !outcome.captured) {
        const Pawn below = flownOver(seat);
        capture(seat, below);
        const Pawn last = land(seat, pawn, touchDown);
        outcome.captured = last ? last : below;
    }
    for (int other = 1; finished(seat) && other <= pawnCount(); ++other)
        if (at(seat, other) != home())
            put(seat, other, 0); // in quick games the others clear the board
    return outcome;
}

bool LudoBoard::finished(int seat) const
{
    int atHome = 0;
    for (int pawn = 1; pawn <= pawnCount(); ++pawn)
        atHome += at(seat, pawn) == home();
    return atHome >= (quick ? 1 : pawnCount());
}

// Home first, then a capture, then a new pawn, else the one that is farthest on its way.
int LudoBoard::choose(int seat, int point) const
{
    int best = 0, bestWorth = -1;
    for (int pawn = 1; pawn <= pawnCount(); ++pawn) {
        if (!canMove(seat, pawn, point))
            continue;
        int place = target(seat, pawn, point);
        // Places stay below 100, so progress never outweighs the other reasons. With equal worth
        // the lower pawn number wins, and 0 means that no pawn can move.
        int worth = place == home()    ? 300
            : victim(seat, place).seat ? 200
            : at(seat, pawn) == 0      ? 100
                                       : place;
        if (worth > bestWorth) {
            best = pawn;
            bestWorth = worth;
        }
    }
    return best;
}
