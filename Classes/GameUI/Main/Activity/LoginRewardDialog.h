#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Coins for coming back.
class LoginRewardDialog : public LayoutDialog {
public:
    static RefPtr<LoginRewardDialog> createInstance(int gold) { return {}; }
};
