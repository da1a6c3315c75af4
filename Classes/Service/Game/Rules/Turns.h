#pragma once

#include "Service/Game/Rules/Position.h"

#include <set>

namespace rules {

// Who takes part, by number, when so many play. The order names seats from 0; two players face each other.
std::set<int> playersInGame(const std::vector<int>& seatOrder, int count);

// Whose pawns move in a player's turn: a team's finished player moves the partner's.
int moverOf(const Position&, int player);

// Whose turn comes after a player's; 0 when nobody is left to play.
int nextPlayer(const Position&, int player);

// What a throw allows.
struct Verdict {
    int player = 0; // whose pawns these are
    std::vector<int> pawns{}; // that may move, from 0
    bool isForced = false; // nothing to choose: the first one moves
    bool isForfeited = false; // a third six in a row moves nothing
    int sixesInARow = 0; // with this throw
};
Verdict judge(const Position&, int player, int point);

} // namespace rules
