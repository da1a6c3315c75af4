#pragma once

#include "LibZelkor/Engine.h"
#include "base/Value.h"

// The game as the program knows it: it starts once, then leaves and comes back any number of times.
class GameApp {
public:
    // `oldSettings` is what old versions have kept elsewhere; language 0 is the player's choice.
    static void launch(const Value& oldSettings, int language);
    static void enterBackground();
    static void enterForeground();
    static void end(); // the player closes the program, perhaps in the middle of a game

    // Carries the data of older versions over (GameAppData.cpp).
    static void checkUpdata(const Value& oldSettings);
};
