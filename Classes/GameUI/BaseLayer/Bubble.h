#pragma once

#include "LibZelkor/Engine.h"
#include "text/Label.h"

#include <string>

// A text in a bubble that is as large as it needs. The layout says how much room there is at most.
class Bubble {
public:
    void say(const std::string& words);
    Size size() const { return ground->size(); }

    Node* ground = nullptr;
    Label* text = nullptr; // on it
};
