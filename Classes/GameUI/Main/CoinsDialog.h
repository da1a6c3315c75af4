#pragma once

#include "GameUI/Main/CoinFlight.h"
#include "LibZelkor/ObjectBase/OpeningDialog.h"

// Coins that the server has paid: how many, under a shower of gold. At its end they fly to the counter.
class CoinsDialog : public OpeningDialog {
public:
    void onNodeLoaded() override;
    void onExit() override;
    void onTimelineEnded(const std::string&) override { } // the bag may still move when a button is pressed

protected:
    void bind(LayoutBinder&) override;
    void onAppeared() override { pour(); }
    void onOpened() override { setIsClick(true); }
    void showCoins(int coins); // and it rains again
    void handOver() { m_coins = 0; } // the next dialog shows them

private:
    void pour();
    void land();

    Node* m_place = nullptr;
    Node* m_bag = nullptr;
    Node* m_sky = nullptr;
    Label* m_amount = nullptr;
    int m_coins = 0;
    CoinFlight::Hold m_hold;
};
