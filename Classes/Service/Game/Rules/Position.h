#pragma once

#include "Service/Game/Rules/Board.h"

#include <array>
#include <vector>

namespace rules {

struct PawnId {
    int player = 0; // from 1
    int pawn = 0; // from 0
    friend bool operator==(const PawnId&, const PawnId&) = default;
};

// How a game stands for one player.
struct Player {
    int seat = 0; // its place at the board, 0 when nobody plays here
    int team = 0; // 1 or 2, 0 when everyone plays alone
    bool isActive = false; // takes part and has not finished
    bool hasFinished = false;
    bool hasCaptured = false; // opens the home column of quick games
    int sixesInARow = 0;
    std::vector<Step> pawns;
};

// A whole game between two turns, as plain values.
struct Position {
    Board board;
    bool isQuick = false;
    std::array<Player, 6> players{}; // by number, from 1

    Player& player(int number) { return players.at(std::size_t(number - 1)); }
    const Player& player(int number) const { return players.at(std::size_t(number - 1)); }
    Step step(PawnId pawn) const { return player(pawn.player).pawns.at(std::size_t(pawn.pawn)); }
    Step& step(PawnId pawn) { return player(pawn.player).pawns.at(std::size_t(pawn.pawn)); }

    bool has(PawnId pawn) const;
    int squareOf(PawnId pawn) const; // 0 in its base
    std::vector<PawnId> pawnsOn(int square) const; // by player
    bool areRivals(int player, int other) const; // partners are none
    // The first of those who still play when they have no rivals left; 0 while there are some. Two partners
    // end a classic game between them, but a quick one for ever: without captures the way home stays closed.
    int firstWithoutRivals() const;
    // A player's home column opens with its first capture when the rules are quick.
    bool isHomeClosed(int player) const { return isQuick && !this->player(player).hasCaptured; }
};

} // namespace rules
