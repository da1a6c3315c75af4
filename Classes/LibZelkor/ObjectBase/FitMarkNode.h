#pragma once

#include "LibZelkor/ObjectBase/LayoutLayer.h"

// Grows with the height of the device's screen; every layout may use it by its class name.
class FitMarkNode : public LayoutLayer {
public:
    void onNodeLoaded() override;
};
