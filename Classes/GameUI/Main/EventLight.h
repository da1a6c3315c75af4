#pragma once

#include "stage/Node.h"

// What asks for attention on the home screen does so in turn, so that the player sees one thing at a time.
namespace eventLight {

inline constexpr float march = 5; // seconds; pawns and cards move at its beginning, then a light may shine

enum class Turn { Friends, Menu, Event };
void takeTurns(engine::Node* light, Turn turn);

// A ring of sparks round the button behind which something is going on.
void show(engine::Node* button, Turn turn, float scale = 1);

} // namespace eventLight
