#pragma once

#include "Board.h"

// Ludo on the board for four. A pawn's place counts from its own start: 0 in the base, 1 to 51 on the ring,
// 52 to 56 in the home column, 57 home. With quick rules the column is closed to those who have captured
// nobody: they go round again, over the square 58 in front of their start.
class LudoBoard : public Board {
public:
    explicit LudoBoard(bool quickRules);

    int pawnCount() const override { return 4; }
    int home() const override { return 57; }
    int entryPoint() const override { return 6; }
    bool canMove(int seat, int pawn, int point) const override;
    Outcome move(int seat, int pawn, int point) override;
    bool finished(int seat) const override;
    int choose(int seat, int point) const override;

private:
    struct Pawn {
        int seat = 0, number = 0;
    };

    int lastPlace() const override { return 58; }
    int target(int seat, int pawn, int point) const;
    // The pawn that would be captured there, seat 0 when none.
    Pawn victim(int seat, int place) const;

    bool quick;
};
