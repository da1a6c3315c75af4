/*
 * Bounds from position and size; the anchor shifts them unless the corner places the layer.
 */
#include "LibZelkor/ObjectBase/SpriteBase.h"

Rect SpriteBase::boundingBox() const
{
    if (isPlacedByCorner())
        return {position(), size()};
    Vec2 anchorPoint{anchor().x * size().width, anchor().y * size().height};
    return {position() - anchorPoint, size()};
}
