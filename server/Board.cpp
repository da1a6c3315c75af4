/*
 * Holds what the boards of both games share: it picks the class for the game and checks the
 * numbers that devices name before they index places.
 */
#include "Board.h"

#include "LudoBoard.h"
#include "SnakeBoard.h"

#include <algorithm>

std::unique_ptr<Board> Board::create(GameType type, bool quickRules, const SnakeMap& map)
{
    if (type == GameType::Snakes)
        return std::make_unique<SnakeBoard>(map);
    return std::make_unique<LudoBoard>(quickRules);
}

bool Board::has(int seat, int pawn) const
{
    return seat >= 1 && seat <= seats && pawn >= 1 && pawn <= pawnCount();
}

// has() goes first, since at() indexes without a check.
bool Board::isAt(int seat, int pawn, int place) const { return has(seat, pawn) && at(seat, pawn) == place; }

bool Board::hasPawnOutside(int seat) const
{
    // 0 is the base.
    return std::ranges::any_of(places[seat - 1], [this](int place) { return place != 0 && place != home(); });
}

void Board::put(int seat, int pawn, int place)
{
    if (has(seat, pawn) && place >= 0 && place <= lastPlace())
        places[seat - 1][pawn - 1] = place;
}
