#pragma once

#include "LibZelkor/Engine.h"
#include "stage/Action.h"

// Counts the number that a label shows on or back to another one; a label of digit pictures, too.
class DigitalBeatingAction {
public:
    static Action create(
        float seconds, int target, std::function<void()> onScroll = {}); // at each new number
};
