#pragma once

#include "Service/Game/Rules/Position.h"

#include <optional>

namespace rules {

// Where a pawn is after one more square.
Step nextStep(const Position&, int player, Step step);
// Every place that a pawn comes to with a throw; the last is where it stops.
std::vector<Step> walk(const Position&, PawnId pawn, int point);

// On a square of its own a pawn flies on, over a rival's home column.
inline constexpr Step flightWay = 12;
struct Flight {
    int middle = 0; // the square under it
    std::vector<PawnId> beatenInMiddle{};
    Step end = 0;
    std::vector<PawnId> beatenAtEnd{};
};

// What a move does, in the order in which it is seen.
struct Move {
    PawnId pawn;
    std::vector<PawnId> beatenAtStart{}; // two of a team drive out a rival before they part
    std::vector<Step> walk{};
    std::vector<PawnId> beaten{}; // where the walk ends
    std::optional<Flight> flight{};
    Step ride = 0; // where a snake or ladder carries it, 0 for none
    bool opensHome = false; // the first capture opens the home column of quick games
    bool isHome = false; // the pawn
    bool hasFinished = false; // its player
    bool throwsAgain = false;

    Step end() const { return ride ? ride : flight ? flight->end : walk.back(); }
    std::vector<PawnId> allBeaten() const;
};

// Makes the move in the position.
Move move(Position&, PawnId pawn, int point);

} // namespace rules
