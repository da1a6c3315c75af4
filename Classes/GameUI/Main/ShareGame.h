#pragma once

#include <string>

class LayoutLayer;

// Lets the player tell friends of the game, for coins. The screen takes no press meanwhile, but not for ever;
// `place` names it in the analytics.
void shareGame(LayoutLayer* screen, const char* place);
void shareRoomCode(const std::string& roomCode); // with friends who shall come
