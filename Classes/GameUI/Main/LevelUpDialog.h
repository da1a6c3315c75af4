#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

class ToyPawn;

// The player has reached a new level. Goes by itself, or at a touch.
class LevelUpDialog : public LayoutDialog {
    SCREEN(LevelUpDialog)

public:
    void onTimelineEnded(const std::string& name) override { close(); }
    bool onTouchBegan(const Touch&) override;
    void onTouchEnded(const Touch&) override;

private:
    void bind(LayoutBinder&) override;
    void onCreated(int level, int kind);
    DialogWay wayIn() const override { return DialogWay::None; } // its timeline tells a story
    void waitFor(LayoutDialog* result);
    void onAppeared() override;
    void onExit() override;
    void close();

    // --- Called by the timeline
    void onStamp();
    void onRocket();
    void onCheer();
    void onTakeTurns();

    Label* m_level = nullptr;
    Label* m_lastLevel = nullptr;
    std::array<Node*, 2> m_confetti{}; // shot from both sides
    std::array<Node*, 4> m_rockets{}; // where they burst, one after the other
    std::array<ToyPawn*, 6> m_pawns{};
    std::size_t m_rocketsUp = 0;
    bool m_isTouchMeant = false; // for this, not for what lies below
    std::function<void()> m_askAgain; // for whom it has not come
};
