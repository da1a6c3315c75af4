#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <array>

// A reward on the home screen: the prize wheel, or coins for a video, each with the time until the next one.
class CoinSlotAndAdCell : public LayoutCell {
    SCREEN(CoinSlotAndAdCell)

public:
    enum EM_COINSLOTANDADCELL_TYPE { FreeCoins = 0, CoinSlot = 1 };

    // Also refreshes it. `onTap` runs at each press while the player is online.
    void initWithData(EM_COINSLOTANDADCELL_TYPE kind, std::function<void()> onTap);
    Node* getSlotNoticeMarkSprite() const { return m_slotDot; }

    void onNodeLoaded() override;

private:
    void bind(LayoutBinder&) override;
    void refreshSlot();
    void refreshVideos();
    void startTimer();
    void stopTimer();
    void timer();
    void onCoinSlot();
    void onWatchVideo();
    bool isOnline();

    Node* m_countdownNode = nullptr;
    Label* m_countdown = nullptr;
    Node* m_slotDot = nullptr;
    Label* m_spins = nullptr;
    Node* m_videosNode = nullptr; // shown while there are any
    Label* m_videos = nullptr;

    EM_COINSLOTANDADCELL_TYPE m_kind = FreeCoins;
    std::int64_t m_since = 0; // by the server's clock, in seconds
    std::int64_t m_end = 0; // by the device's
    std::int64_t m_remaining = 0;
    std::function<void()> m_onTap;
};
