#pragma once

#include "Service/Game/Rules/Position.h"

namespace rules {

// What a steered dice knows of the user.
struct Steering {
    int user = 1; // the player's number
    bool isSkilled = false;
    bool isAgainstComputer = true;
    bool isOnOneDevice = false; // nobody is helped there
    int lossesInARow = 0;
};

// A dice that spares new players: the computer rarely captures them, and their last pawns get home soon. For
// seats with a pawn outside. `missed` counts the chances of the seat to get a pawn home.
int steeredPoint(const Position&, int player, const Steering&, int& missed);

} // namespace rules
