#pragma once

#include "LibZelkor/Engine.h"
#include "stage/Node.h"

// Short lines that fly out round what has just arrived, and are gone.
struct Sparks {
    static constexpr Color3 gold{255, 197, 61}, light{255, 233, 168}, green{47, 182, 106}, coral{242, 85, 90};

    float radius;
    Color3 color = gold;
    int count = 12;
    float first = 15; // degrees, clockwise from the top
    float gap = 30;
    float size = 1;

    void fly(Node* place, Vec2 from) const;
    static void clear(Node* place); // takes away those that still fly there
};
