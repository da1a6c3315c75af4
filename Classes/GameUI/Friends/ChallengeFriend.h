#pragma once

#include "Data/GameTypes.h"

#include <string>

namespace engine {
class Node;
} // namespace engine

// Opens a room and invites a friend from a list. Rankings know friends by their Facebook ids only.
void challengeFriend(
    engine::Node* list, EM_GAME_TYPE game, const std::string& playerId, const std::string& faceBookId = {});
