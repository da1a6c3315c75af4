#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The player's buddies.
class BuddiesDialog : public LayoutDialog {
public:
    static RefPtr<BuddiesDialog> createInstance() { return {}; }
};
