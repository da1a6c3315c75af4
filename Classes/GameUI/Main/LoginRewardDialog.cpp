/*
 * Shows the coins through CoinsDialog; a click on claim just closes the dialog.
 */
#include "GameUI/Main/LoginRewardDialog.h"

#include "Service/Game/Screens.h"

static const Answers<LoginRewardDialog> door{screens::loginReward};

void LoginRewardDialog::bind(LayoutBinder& layout)
{
    CoinsDialog::bind(layout);
    layout.click("onClaim", &LoginRewardDialog::onClaim);
}
