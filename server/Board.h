#pragma once

#include "Account.h"

#include <array>
#include <memory>

// Where the pawns stand, and how they move when no device tells.
class Board {
public:
    struct Outcome {
        bool captured = false;
        bool reachedHome = false;
    };

    static constexpr int seats = 4;
    static std::unique_ptr<Board> create(GameType, bool quickRules);
    virtual ~Board() = default;

    virtual int pawnCount() const = 0;
    virtual int home() const = 0;
    virtual int entryPoint() const = 0; // brings a pawn onto the board
    virtual bool canMove(int seat, int pawn, int point) const = 0;
    virtual Outcome move(int seat, int pawn, int point) = 0;
    virtual bool finished(int seat) const = 0;
    // The pawn that a robot moves; 0 when none can.
    virtual int choose(int seat, int point) const = 0;

    int at(int seat, int pawn) const { return places[seat - 1][pawn - 1]; }
    // Reports come from devices: what lies off the board is left out.
    void put(int seat, int pawn, int place);
    void clear(int seat) { places[seat - 1] = {}; }
    bool allWaiting(int seat) const { return places[seat - 1] == std::array<int, 4>(); }

    bool hasCaptured(int seat) const { return captures[seat - 1]; }
    void setCaptured(int seat) { captures[seat - 1] = true; }

private:
    virtual int lastPlace() const { return home(); }

    std::array<std::array<int, 4>, seats> places = {};
    std::array<bool, seats> captures = {};
};
