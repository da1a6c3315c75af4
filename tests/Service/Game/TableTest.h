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

    void start() const;
    friend std::ostream& operator<<(std::ostream& out, const Kind& kind);
};

// Games without a screen, at any moment of which a test may step in. Before each throw the turn is checked.
class TableTest : public GameTest {
protected:
    explicit TableTest(bool isShown = false);

    void start(Kind kind);
    void load(SaveData& save); // as the list of saved games does
    void play(int moments = 1000000); // or to the end of the game
    void forgetTurn() { m_lastPlayer = 0; } // a game has been left

    virtual void onThrow(int playerNum); // that player is to throw

    GameService& game = *GameService::getInstance(); // `resetCheckerboard` sets pawns on squares

private:
    int m_lastPlayer = 0;
};
