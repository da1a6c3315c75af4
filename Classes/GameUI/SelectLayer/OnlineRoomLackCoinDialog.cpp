/*
 * Offers one button, which opens the shop; the dialog itself stays open behind it.
 */
#include "GameUI/SelectLayer/OnlineRoomLackCoinDialog.h"

#include "Service/Game/Screens.h"

void OnlineRoomLackCoinDialog::bind(LayoutBinder& layout)
{
    layout.click("onGetMoreCoins", &OnlineRoomLackCoinDialog::onGetMoreCoins);
}

void OnlineRoomLackCoinDialog::onGetMoreCoins() { screens::shop({}); }
