#pragma once

#include "Board.h"

// Ludo on the board for four. A pawn's place counts from its own start: 0 in the base, 1 to 51 on the ring,
// 52 to 56 in the home column, 57 home. With quick rules the column is closed to those who have captured
// nobody: they go round again, over the square 58 in front of their start. From place 19 a pawn flies on to
// 31, over the home column of the seat opposite.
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
    int lastPlace() const override { return 58; }
    int target(int seat, int pawn, int point) const;
    Pawn victim(int seat, int place) const; // that would be captured there
    Pawn flownOver(int seat) const; // and is captured, too
    Pawn land(int seat, int pawn, int place); // answers whom it captures
    void capture(int seat, Pawn);

    bool quick;
};
