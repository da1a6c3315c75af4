#pragma once

#include "LibZelkor/Engine.h"
#include "stage/Layer.h"

// A layer whose bounding box ignores scale and rotation: what screens, pawns and effects share.
class SpriteBase : public Layer {
public:
    Rect boundingBox() const override;
};
