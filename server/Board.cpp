#include "Board.h"

#include "LudoBoard.h"
#include "SnakeBoard.h"

std::unique_ptr<Board> Board::create(GameType type, bool quickRules)
{
    if (type == GameType::Snakes)
        return std::make_unique<SnakeBoard>();
    return std::make_unique<LudoBoard>(quickRules);
}

void Board::put(int seat, int pawn, int place)
{
    if (seat >= 1 && seat <= seats && pawn >= 1 && pawn <= pawnCount() && place >= 0 && place <= lastPlace())
        places[seat - 1][pawn - 1] = place;
}
