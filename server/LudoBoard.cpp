#include "LudoBoard.h"

#include <algorithm>

namespace {

constexpr int ring = 52;
constexpr int detour = 58;

// The square of the ring, counted from the first seat's start; -1 for a pawn that is not on the ring.
int square(int seat, int place)
{
    int steps = place == detour ? ring : place;
    if (place < 1 || (place >= ring && place != detour))
        return -1;
    return (13 * (seat - 1) + steps - 1) % ring;
}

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
    int steps = place + point;
    return steps == ring ? detour : steps > ring ? steps - ring : steps;
}

LudoBoard::Pawn LudoBoard::victim(int seat, int place) const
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
    return standing == 1 && found.seat != seat ? found : Pawn();
}

Board::Outcome LudoBoard::move(int seat, int pawn, int point)
{
    int place = target(seat, pawn, point);
    Pawn beaten = victim(seat, place);
    put(seat, pawn, place);
    if (beaten.seat) {
        put(beaten.seat, beaten.number, 0);
        setCaptured(seat);
    }
    return {beaten.seat != 0, place == home()};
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
