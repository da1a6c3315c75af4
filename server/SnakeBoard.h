#pragma once

#include "Board.h"

// Snakes & Ladders: who stops at the foot of a ladder or on a snake's head goes on to its other end.
class SnakeBoard : public Board {
public:
    explicit SnakeBoard(const SnakeMap& map)
        : map(map)
    {
    }

    int pawnCount() const override { return 1; }
    int home() const override { return 100; }
    int entryPoint() const override { return 1; }
    bool canMove(int seat, int pawn, int point) const override
    {
        return at(seat, pawn) == 0 ? point == entryPoint() : at(seat, pawn) + point <= home();
    }
    Outcome move(int seat, int pawn, int point) override
    {
        const int place = at(seat, pawn) + point;
        const auto ride = map.find(place);
        put(seat, pawn, ride == map.end() ? place : ride->second);
        return {.reachedHome = finished(seat)};
    }
    bool finished(int seat) const override { return at(seat, 1) == home(); }
    int choose(int seat, int point) const override { return canMove(seat, 1, point) ? 1 : 0; }

private:
    const SnakeMap map;
};
