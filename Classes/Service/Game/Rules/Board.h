#pragma once

#include "Data/GameTypes.h"

#include <vector>

namespace rules {

// A pawn's place on the way of its seat: 0 in the base, 1 on its first square, then counted on.
using Step = int;

// The squares of a board by number, what they do to pawns, and the way that each seat's pawns take over them.
class Board {
public:
    // What a square does.
    struct Square {
        bool isSafe = false; // nobody is captured here
        int flySeat = 0; // the seat whose pawns fly on from here
        int jumpTarget = 0; // the square where the snake or ladder ends that starts here
    };

    static Board ludo(int players); // with the safe squares that all Ludo boards share
    static Board snakesAndLadders();

    bool isLudo() const { return m_type == Ludo; }
    int seats() const { return m_seats; }
    int pawnsEach() const { return isLudo() ? 4 : 1; }
    int squares() const { return int(m_squares.size()) - 1; }

    // --- The way: in Ludo once round the ring, then into the home column.
    Step home() const { return isLudo() ? 13 * m_seats + 5 : 100; }
    Step lastOnRing() const { return home() - 6; }
    // The ring square before the first. Only pawns with a closed home column come here, to go round again.
    Step detour() const { return home() + 1; }
    int wayLength() const { return isLudo() ? detour() : home(); }
    int squareAt(int seat, Step step) const; // its number; 0 off the board

    const Square& square(int number) const;
    void mark(int number, Square square);

private:
    Board(EM_GAME_TYPE type, int seats, int squares);

    EM_GAME_TYPE m_type;
    int m_seats;
    std::vector<Square> m_squares; // from 1; the first stands for everything off the board
};

} // namespace rules
