#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Coins that were won.
class GetDialog : public LayoutDialog {
public:
    static RefPtr<GetDialog> createInstance(int gold) { return {}; }
};
