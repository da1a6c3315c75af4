#pragma once

#include "LibZelkor/Engine.h"
#include "StageTest.h"

// The game with its tables and texts loaded, as it stands after the start for a player who knows it, but
// without a screen.
class GameTest : public StageTest {
protected:
    GameTest();
    void speak(int language); // 1 English to 6 Tamil
};
