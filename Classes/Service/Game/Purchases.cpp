/*
 * Reports a purchase to the analytics twice, when the payment begins and when it is done. Each
 * time the item has its own event, found by adding a small number made from the shop id to a base
 * event. The general purchase events follow only for items other than the end of advertisements.
 */
#include "Service/Game/Purchases.h"

#include "Constants/Events.h"
#include "Data/ShopInfo.h"
#include "Service/Game/Catalogue.h"
#include "Service/Platform/PlatformService.h"

static constexpr int endOfAds = 2;

// Both stores' packs are 1 to 6, the shop's end of advertisements is 7, the channel's gifts follow.
static int numberOf(int shopId)
{
    constexpr int firstGift = 107;
    // Ids under 100 stay as they are, 101 to 106 become 1 to 6, and 107 becomes 8, which keeps 7
    // free for the end of advertisements.
    return shopId < 100 ? shopId : shopId - (shopId < firstGift ? 100 : 99);
}

static void count(events::Number event, int shopId)
{
    PlatformService::getInstance()->onEventOneByOne(
        event + numberOf(shopId), {"shop", std::to_string(shopId)});
}

void purchases::countChosen(const ShopInfo& item)
{
    if (item.getType() != endOfAds)
        PlatformService::getInstance()->onEventOneByOne(events::purchaseBegun, {"Shop_Buy", "1"});
    count(events::shopItemChosen, item.getId());
}

void purchases::countPaid(int shopId)
{
    constexpr int bought = 1;
    // Counted before the lookup, so that an item missing from the catalogue still gets its own
    // event.
    count(events::shopItem, shopId);
    const ShopInfo* item = Catalogue::getShopInfoById(shopId); // none: sold by another version
    if (!item || item->getType() == endOfAds)
        return;
    PlatformService::getInstance()->onEventDiamondByOther(bought, item->getGold());
    PlatformService::getInstance()->onEventOneByOne(events::purchaseDone, {"Shoo_BuySuccess", "1"});
}
