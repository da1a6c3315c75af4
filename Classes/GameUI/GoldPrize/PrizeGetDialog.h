#pragma once

#include "GameUI/Main/CoinsDialog.h"
#include "Service/Game/Screens.h"

// Coins won at the wheel, by a video or by sharing, and the offer of more for a video.
class PrizeGetDialog : public CoinsDialog {
    SCREEN(PrizeGetDialog, "CoinSlotGetCoinsDialog")

public:
    void initCallback(std::function<void()> spinAgain) { m_spinAgain = std::move(spinAgain); }
    void onNodeLoaded() override;

private:
    void bind(LayoutBinder&) override;
    // The row of the wheel's fields or of the videos; sharing has none.
    void onCreated(int value, EM_PRIZEGETDIALOG_TYPE kind) { initWithData(value, kind); }
    void initWithData(int value, EM_PRIZEGETDIALOG_TYPE kind);
    void showOffer(int left, bool hasMore);
    void showResult(int value);
    void onWatchControl();
    void onWatchSpinAgain();

    Label* m_offer = nullptr; // coins for the next video
    Label* m_videosLeft = nullptr;
    Label* m_spinsLeft = nullptr;
    Node* m_watch = nullptr;
    Node* m_watchAndSpin = nullptr;
    Node* m_back = nullptr;
    Node* m_claim = nullptr;

    EM_PRIZEGETDIALOG_TYPE m_kind = WheelPrize;
    int m_nextVideo = 0;
    std::function<void()> m_spinAgain;
};
