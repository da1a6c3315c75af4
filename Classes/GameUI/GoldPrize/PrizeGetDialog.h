#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Coins that the player has got.
class PrizeGetDialog : public LayoutDialog {
public:
    enum Kind { VideoPrize = 1, SharePrize = 2 };
    static RefPtr<PrizeGetDialog> createInstance(int coins, int kind) { return {}; }
};
