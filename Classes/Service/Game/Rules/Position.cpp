/*
 * Finds where pawns stand and whose rivals are left. Steps count from each player's own seat, so
 * pawns of different players are compared by squareOf.
 */
#include "Service/Game/Rules/Position.h"

namespace rules {

bool Position::has(PawnId pawn) const
{
    return pawn.player >= 1 && pawn.player <= int(players.size()) && pawn.pawn >= 0
        && pawn.pawn < int(player(pawn.player).pawns.size());
}

int Position::squareOf(PawnId pawn) const { return board.squareAt(player(pawn.player).seat, step(pawn)); }

std::vector<PawnId> Position::pawnsOn(int square) const
{
    std::vector<PawnId> found;
    // Square 0 is the base, so it skips the loop and finds nobody.
    for (int number = 1; square && number <= int(players.size()); ++number)
        for (int pawn = 0; pawn < int(player(number).pawns.size()); ++pawn)
            if (squareOf({number, pawn}) == square)
                found.push_back({number, pawn});
    return found;
}

bool Position::areRivals(int one, int other) const
{
    const int team = player(one).team;
    return one != other && (team == 0 || team != player(other).team);
}

int Position::firstWithoutRivals() const
{
    int first = 0;
    for (int number = 1; number <= board.seats(); ++number) {
        if (!player(number).isActive)
            continue;
        // With only players 1 and 3 of one team left, a classic game gives 0 here, while a quick
        // one goes on and returns 1.
        if (first && (!isQuick || areRivals(first, number)))
            return 0;
        first = first ? first : number;
    }
    return first;
}

} // namespace rules
