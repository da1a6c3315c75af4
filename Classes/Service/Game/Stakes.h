#pragma once

#include "Data/GameTypes.h"
#include "base/Geometry.h"

#include <string>

class RoomNet;

// The nine stakes of online matches, from 1 to 9.
namespace stakes {

int ofRoom(const RoomNet* room, int otherwise = 1); // as the server names it
int next(int level, int change); // behind the last comes the first
int entryCoins(int level); // of Snakes & Ladders, which two play
engine::Color3 priceColor(int coins); // red when the player has not got them
std::string picture(int level);
void countSpentCoins(EM_GAME_TYPE type, int playerCount, int level);

} // namespace stakes
