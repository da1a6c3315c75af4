/*
 * Shows the coins received; claiming them posts playNextTip before the dialog goes.
 */
#include "GameUI/Main/GetDialog.h"

#include "Data/Messages.h"
#include "Service/Game/Screens.h"

static const Answers<GetDialog> door{screens::coinsReceived};

void GetDialog::bind(LayoutBinder& layout)
{
    CoinsDialog::bind(layout);
    layout.click("onClaim", &GetDialog::onClaim);
}

void GetDialog::onClaim()
{
    post(messages::playNextTip);
    removeMyFromParent(true);
}
