#pragma once

#include "LibZelkor/Engine.h"
#include "base/Geometry.h"

#include <vector>

// Points on the way of what is thrown: it heads for `over`, and comes down at `to`.
inline std::vector<Vec2> arc(Vec2 from, Vec2 over, Vec2 to, int steps)
{
    std::vector<Vec2> points;
    for (int i = 0; i <= steps; ++i) {
        const float t = float(i) / float(steps), left = 1 - t;
        points.push_back(from * (left * left) + over * (2 * t * left) + to * (t * t));
    }
    return points;
}
