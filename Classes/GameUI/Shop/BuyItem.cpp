/*
 * Starts a payment for a shop item and handles its answer. buyItem asks canBuy first, stops clicks
 * on the screen and leaves a callback with the platform. That callback fetches the goods before it
 * looks at the screen, so a closed screen loses onPaid but not the purchase.
 */
#include "GameUI/Shop/BuyItem.h"

#include "Data/ShopInfo.h"
#include "LibZelkor/ObjectBase/LayoutLayer.h"
#include "Service/Game/Notices.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Purchases.h"
#include "Service/Platform/PlatformService.h"

bool canBuy(const ShopInfo& item)
{
    if (!Notices::checkInternet())
        return false;
    // An open payment matters just for what is sold once; a pack of coins may be chosen again
    // meanwhile.
    const bool isOpen = item.isSoldOnce() && PlatformService::getInstance()->isPaymentOpen(item.getPayId());
    if (isOpen)
        Notices::showLoading(true);
    return !isOpen;
}

void buyItem(LayoutLayer* screen, const ShopInfo* item, std::function<void()> onPaid)
{
    if (!item || !canBuy(*item))
        return;
    screen->pauseClicks(longestPayment);
    const int id = item->getId();
    purchases::countChosen(*item);
    PlatformService::getInstance()->toPay(item->getPayId(),
        [id, screen = WeakPtr<LayoutLayer>(screen), onPaid = std::move(onPaid)](
            CallBackStatus status, int order) {
            if (status == CallBackStatus::Success)
                PlayerService::getInstance()->getGoods(id, order);
            const auto shown = screen.lock();
            if (!shown)
                return;
            shown->endClickPause();
            if (status == CallBackStatus::Success)
                onPaid();
        });
}
