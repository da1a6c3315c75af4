#pragma once

#include "Service/Game/Table.h"

#include <deque>

// A table that nobody sees. Whoever may throw does, and moves any pawn: each `goOn` is a moment of the game,
// and a whole one takes as long as the rules need.
class QuietTable : public Table {
public:
    QuietTable();
    ~QuietTable() override;
    static void lay(); // from now on games are played here
    static bool goOn(); // false when the game waits for nothing

    void markBoard(rules::Board&) override;
    void showThrow(int player, int point) override;
    void choose(const rules::Verdict&, int point) override;
    void move(const rules::Move&, Then landed, Then still) override;
    void place(const rules::Position&) override;
    void once(const char* name, float seconds, Then then) override;

private:
    struct Waiting {
        Then then;
        bool isOfMove = false;
    };
    std::deque<Waiting> m_waiting;
    RefPtr<Ref> m_ear;
};
