#pragma once

#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <vector>

class ShopInfo;

// The goods of a channel's own store: six packs of coins, and three gifts that are sold once. Each payment is
// an order that waits in the player's folder until the server has booked it.
class TolvaStoreCoinCell : public LayoutCell {
    SCREEN(TolvaStoreCoinCell)

public:
    void onEnter() override;
    void onExit() override;

private:
    void bind(LayoutBinder&) override;
    void onCreated();
    void showFrames();
    void onBuy(Ref* button);
    void updateShopCell(); // which gifts have been bought
    void checkForeground(); // back from the store: thanks

    struct Slot {
        Label* coins = nullptr;
        Label* currency = nullptr;
        Label* price = nullptr;
    };
    std::array<Slot, 9> m_slots{}; // the last three are gifts
    std::array<Button*, 3> m_giftButtons{};
    std::array<Node*, 3> m_giftCovers{};
    std::array<TrimCell*, 2> m_trims{}; // of the second and the third gift
    std::array<Sprite*, 2> m_heads{};
    std::vector<ShopInfo*> m_rows;
    ShopInfo* m_paid = nullptr; // the player has not been thanked yet
};
