#pragma once

#include "GameUI/Main/CoinsDialog.h"

// Coins for a player whom a reminder has brought back.
class LoginRewardDialog : public CoinsDialog {
    SCREEN(LoginRewardDialog, "DailyBonusDialog")

private:
    void bind(LayoutBinder&) override;
    void onCreated(int coins) { showCoins(coins); }
    void onClaim() { removeMyFromParent(true); }
};
