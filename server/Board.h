#pragma once

#include "Account.h"
#include "Tables.h"

#include <array>
#include <memory>

// Where the pawns stand, and what their moves do: whatever a device tells is held against it.
class Board {
public:
    struct Pawn {
        int seat = 0, number = 0;
        explicit operator bool() const { return seat != 0; }
        friend bool operator==(const Pawn&, const Pawn&) = default;
    };
    struct Outcome {
        Pawn captured; // of several the last one
        bool reachedHome = false;
    };

    static constexpr int seats = 4;
    static std::unique_ptr<Board> create(GameType, bool quickRules, const SnakeMap&);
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
    // Devices name all kinds of numbers: what is no pawn, or no place, stands nowhere and is not put there.
    bool isAt(int seat, int pawn, int place) const;
    void put(int seat, int pawn, int place);
    void clear(int seat) { places[seat - 1] = {}; }
    bool hasPawnOutside(int seat) const; // on its way from base to home

    bool hasCaptured(int seat) const { return captures[seat - 1]; }
    void setCaptured(int seat) { captures[seat - 1] = true; }

private:
    virtual int lastPlace() const { return home(); }
    bool has(int seat, int pawn) const;

    std::array<std::array<int, 4>, seats> places = {};
    std::array<bool, seats> captures = {};
};
