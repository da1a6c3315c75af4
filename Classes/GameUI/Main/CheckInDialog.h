/*
 * Declares the check-in page, whose arrays hold one widget per day, all indexed by the same slot
 * from 0 to 6.
 */
#pragma once

#include "GameUI/Main/PageDialog.h"

class RewardInfo;
class TrimCell;

// The daily gift: seven days, one after the other. The server counts them.
class CheckInDialog : public PageDialog {
    SCREEN(CheckInDialog)

public:
    void onEnter() override;
    void onExit() override;
    void removeMyFromParent(bool remove) override;

private:
    // Also tells showDay() which slot is the last, the one that decides about the frame.
    static constexpr std::size_t days = 7;

    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onCreated(bool waitForData) { m_waitsForData = waitForData; }
    void onBack() override { returnHome(); }
    void initWithData();
    void showDay(std::size_t slot, const RewardInfo& day);
    void onClaim();
    void receiveStatus(int status);
    void showReward(const RewardInfo& day);

    std::array<Button*, days> m_cards{};
    std::array<Label*, days> m_coins{};
    std::array<Node*, days> m_covers{};
    std::array<Node*, days> m_ticks{};
    std::array<Node*, days> m_clocks{}; // tomorrow
    std::array<Node*, days> m_lights{}; // to be claimed
    TrimCell* m_trim = nullptr;
    Sprite* m_head = nullptr;

    // True makes onEnter() wait for the message instead of reading the list at once.
    bool m_waitsForData = false;
    // Counts from 1: the day last asked for, which receiveStatus() looks up.
    int m_pendingDay = 1;
};
