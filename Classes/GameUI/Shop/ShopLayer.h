/*
 * A coin store that adds six cards to what StoreDialog offers.
 */
#pragma once

#include "GameUI/Shop/StoreDialog.h"

#include <vector>

// Packs of coins for money.
class ShopLayer : public StoreDialog {
    SCREEN(ShopLayer, "StoreLayer")

    void bind(LayoutBinder&) override;
    void onCreated(Closed onClosed);
    void onBuyCoins(Ref* button);

    std::array<Label*, 6> m_coins{};
    std::array<Label*, 6> m_currencies{};
    std::array<Label*, 6> m_prices{};
    // In card order: index 0 belongs to the card tagged 1.
    std::vector<ShopInfo*> m_packs;
};
