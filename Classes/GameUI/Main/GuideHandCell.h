#pragma once

#include "LibZelkor/ObjectBase/LayoutLayer.h"

// The hand of the tutorial; its finger tip stands where the cell is put.
class GuideHandCell : public LayoutLayer {
    SCREEN(GuideHandCell)

    void onCreated(int fingerType);
};
