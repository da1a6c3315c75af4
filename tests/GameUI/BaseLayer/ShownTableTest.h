#pragma once

#include "Service/Game/TableTest.h"

// Games on the screen. Players throw and move as soon as it lets them; each throw first checks the board.
class ShownTableTest : public TableTest {
protected:
    ShownTableTest()
        : TableTest(true)
    {
    }

    void start(Kind kind);
    // Until the game is over, or for that many throws or seconds more.
    void play(int throws = 100000, float seconds = 1e6f);
    void checkBoard();
    void forgetTurn(); // a game has been left

private:
    void onThrow(int playerNum) override;
    void act();

    int m_throws = 0;
    double m_lastThrow = 0;
    double m_rollEnds = 0;
    double m_choiceEnds = 0;
    bool m_isAsked = false; // a player at the table may throw
};
