/*
 * Finds the upright rectangle round a transformed area from the smallest and greatest coordinates
 * of its four corners.
 */
#include "controls/Clip.h"

namespace engine {

Rect boundsOnStage(const Transform& toStage, Size size)
{
    const Vec2 corners[] = {toStage.apply({}), toStage.apply({size.width, 0}),
        toStage.apply({0, size.height}), toStage.apply({size.width, size.height})};
    Vec2 low = corners[0], high = corners[0];
    for (Vec2 corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    // A 10 by 20 area turned by 90 degrees gives 20 by 10.
    return {low, {high.x - low.x, high.y - low.y}};
}

} // namespace engine
