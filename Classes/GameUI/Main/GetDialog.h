#pragma once

#include "GameUI/Main/CoinsDialog.h"

// The player has got coins.
class GetDialog : public CoinsDialog {
    SCREEN(GetDialog, "GetCoinDialog")

private:
    void bind(LayoutBinder&) override;
    void onCreated(int coins) { showCoins(coins); }
    void onClaim();
};
