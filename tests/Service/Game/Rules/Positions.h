#pragma once

#include "Service/Game/Rules/Position.h"

#include <map>

namespace rules {

// A game in which every player sits at the seat of the same number, with the pawns as given.
inline Position position(Board board, const std::map<int, std::vector<Step>>& pawns)
{
    Position position{.board = std::move(board)};
    for (const auto& [number, steps] : pawns) {
        Player& player = position.player(number);
        player.seat = number;
        player.isActive = true;
        player.pawns = steps;
        player.pawns.resize(std::size_t(position.board.pawnsEach()));
    }
    return position;
}

inline Position ludo(const std::map<int, std::vector<Step>>& pawns)
{
    return position(Board::ludo(pawns.empty() ? 4 : pawns.rbegin()->first), pawns);
}

inline Position quick(Position position)
{
    position.isQuick = true;
    return position;
}

inline Position inTeams(Position position)
{
    for (int number = 1; number <= 4; ++number)
        position.player(number).team = number % 2 ? 1 : 2;
    return position;
}

} // namespace rules
