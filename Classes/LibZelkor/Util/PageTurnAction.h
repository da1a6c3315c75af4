#pragma once

#include "LibZelkor/Engine.h"
#include "draw/GridNode.h"

// Turns a GridNode over its left edge, like the page of a book. Reversed it comes back.
class PageTurnAction {
public:
    using Callback = std::function<void(Node* page)>;

    // The callbacks run when the page stands upright, on its way there or back: time to change what it shows.
    static Action create(float seconds, Callback onForward = {}, Callback onBackward = {});

    // Another curl, from the lower right corner upwards: the greater the time, the farther.
    static void calculateHorizontalVertexPoints(GridNode& page, float time);
};
