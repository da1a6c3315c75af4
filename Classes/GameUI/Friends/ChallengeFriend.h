#pragma once

#include "Data/GameTypes.h"

#include <string>

namespace engine {
class Node;
} // namespace engine

// From a list of friends: a room is opened and the friend invited. Rankings know a friend by the Facebook id
// only.
void challengeFriend(
    engine::Node* list, EM_GAME_TYPE game, const std::string& playerId, const std::string& faceBookId = {});
