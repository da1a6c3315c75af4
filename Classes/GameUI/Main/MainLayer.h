#pragma once

#include "LibZelkor/ObjectBase/LayoutLayer.h"

// The home screen.
class MainLayer : public LayoutLayer {
public:
    static RefPtr<MainLayer> createInstance();
};
