#pragma once

#include "LibZelkor/Engine.h"
#include "draw/Sprite.h"
#include "text/Label.h"

#include <array>
#include <vector>

class PlayerData;

// A player of a game on one device by points.
struct RankedPlayer {
    const PlayerData* player;
    int place; // players with the same points share it: 1, 2, 2, 4
};

// The players of the running game, best first. The points stand by player number.
std::vector<RankedPlayer> rankPlayers(const std::array<int, 6>& points);

// The first three places have medals of their own, the others one with a number.
void showMedal(Sprite* medal, Label* number, int place);
