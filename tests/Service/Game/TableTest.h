#pragma once

#include "GameTest.h"
#include "Service/Game/GameService.h"

#include <ostream>

// A kind of game, as the set-up screens choose it.
struct Kind {
    EM_GAME_TYPE type = Ludo;
    EM_GAME_MODE mode = AgainstComputer;
    int players = 2;
    EM_PLAY_MODE rules = Classic;
    EM_PLAY_TEAM teams = EveryoneAlone;

    friend std::ostream& operator<<(std::ostream& out, const Kind& kind);
};

// A table with players who throw and move as soon as the game lets them. Before each throw the board is
// checked.
class TableTest : public GameTest {
protected:
    TableTest();

    void start(Kind kind);
    // Until the game is over, or for that many throws or seconds more.
    void play(int throws = 100000, float seconds = 1e6f);
    void checkBoard();
    void forgetTurn(); // a game has been left

    GameService& game = *GameService::getInstance();

private:
    void onThrow(int playerNum, bool isComputer);
    void checkTurnOrder(int playerNum);
    void act();

    int m_throws = 0;
    int m_lastPlayer = 0;
    double m_lastThrow = 0;
    double m_rollEnds = 0;
    double m_choiceEnds = 0;
    bool m_isAsked = false; // a player at the table may throw
};
