#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The coin shop.
class ShopLayer : public LayoutDialog {
public:
    // What the player did there goes to `onClose`.
    static RefPtr<ShopLayer> createInstance(std::function<void(int answer)> onClose) { return {}; }
};
