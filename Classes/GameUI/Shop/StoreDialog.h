#pragma once

#include "GameUI/Main/PageDialog.h"

class ShopInfo;

// What every store has beside its goods: an end to the advertisements, and coins for a video.
class StoreDialog : public PageDialog {
public:
    void onEnter() override;

    static void showPrice(Label* currency, Label* price, const ShopInfo& item); // side by side

protected:
    using Closed = std::function<void(int)>;

    void bind(LayoutBinder&) override;
    void onCreated(Closed onClosed);
    void buy(const ShopInfo* item);

    Label* m_noAdCurrency = nullptr; // named by each store
    Label* m_noAdPrice = nullptr;

private:
    void updateView();
    void onNoAd();
    void onWatchVideo();
    void onBack() override;

    Node* m_video = nullptr;
    Label* m_videosLeft = nullptr;
    Node* m_noAd = nullptr;
    Node* m_adsBanned = nullptr;
    Closed m_onClosed;
    bool m_hasBought = false;
};
