#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The prize wheel.
class PrizeDialog : public LayoutDialog {
public:
    static RefPtr<PrizeDialog> createInstance() { return {}; }
};
