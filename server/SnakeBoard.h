#pragma once

#include "Board.h"

// Snakes & Ladders. Only the devices know the maps: they report where a snake or a ladder took the pawn.
class SnakeBoard : public Board {
public:
    int pawnCount() const override { return 1; }
    int home() const override { return 100; }
    int entryPoint() const override { return 1; }
    bool canMove(int seat, int pawn, int point) const override
    {
        return at(seat, pawn) == 0 ? point == entryPoint() : at(seat, pawn) + point <= home();
    }
    Outcome move(int seat, int pawn, int point) override
    {
        put(seat, pawn, at(seat, pawn) + point);
        return {false, finished(seat)};
    }
    bool finished(int seat) const override { return at(seat, 1) == home(); }
    int choose(int seat, int point) const override { return canMove(seat, 1, point) ? 1 : 0; }
};
