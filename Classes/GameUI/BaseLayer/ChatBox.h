#pragma once

#include "LibZelkor/Engine.h"
#include "controls/EditBox.h"

#include <string>

// A field for what the player wants to say.
class ChatBox {
public:
    void create(Node* place, int longest); // as large as the node that it stands in
    std::string take(); // and empties it; "" when there is nothing to say

private:
    EditBox* m_box = nullptr;
};
