#pragma once

#include "GameUI/GoldPrize/WheelTurn.h"
#include "GameUI/Main/CoinFlight.h"
#include "GameUI/Main/PageDialog.h"
#include "Service/Game/Screens.h"

#include <optional>

// The prize wheel: one spin is free every three hours, others cost a video. The server draws the field; here
// the wheel turns to it.
class PrizeDialog : public PageDialog {
    SCREEN(PrizeDialog, "CoinSlotDialog")

public:
    void onNodeLoaded() override;
    void onEnter() override;
    void onExit() override;
    void onTimelineEnded(const std::string& name) override;
    void removeMyFromParent(bool remove) override;

private:
    enum Kind { FreeSpin = 1, VideoSpin = 2 };

    void bind(LayoutBinder&) override;
    void onCreated(EM_CREATE_TYPE openedFrom) { m_openedFrom = openedFrom; }
    const char* pageBelow() const override;

    void checkTime();
    void showCountdown();
    void showVideoSpins();

    void onSlotSpin();
    void onWatchCDVideo();
    void videoSeen();
    void autoSpin();
    void spinWhenLineIsBack();
    bool ask(Kind kind);
    void occupy(); // until `rest`

    void beginPrize(int field);
    void prizeError();
    void turn(float seconds);
    void watch();
    void celebrate();
    void showPrize();
    void rest();

    Node* m_spin = nullptr; // the tutorial points at it
    Node* m_wheel = nullptr;
    Node* m_pointer = nullptr;
    Node* m_won = nullptr; // the light on its field
    Node* m_leap = nullptr; // its coins, as they leap out
    std::array<Label*, 2> m_prize{}; // on the bright field, and in the air
    std::array<Label*, WheelTurn::fields> m_coins{};
    Label* m_account = nullptr;
    Node* m_coin = nullptr;
    Node* m_waiting = nullptr; // over the free spin
    Label* m_countdown = nullptr;
    Label* m_videoSpins = nullptr;

    EM_CREATE_TYPE m_openedFrom = FromHome;
    Kind m_kind = FreeSpin; // asked for last
    std::optional<WheelTurn> m_turn;
    int m_field = 0; // of the prize
    std::unique_ptr<CoinFlight::Hold> m_hold; // from the wish to the prize

    inline static bool s_hasSeenVideo = false; // and not yet got its spin, even if the wheel was left
};
