#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <array>

// The fold-out menu of the home screen: check-in, mail, daily tasks and achievements, each with a red dot.
class StuffButtonCell : public LayoutCell {
    SCREEN(StuffButtonCell)

public:
    void playTimeline(bool open);
    void foldUnlessTouched(Vec2 pointOnStage);

    void onEnter() override;
    void onExit() override;

private:
    void bind(LayoutBinder&) override;
    void updataRed(const std::string& dot);
    void onCheckIn();
    void onMail();
    void onDailyTasks();
    void onAchiv();
    void onStuffButton();

    Node* m_panel = nullptr;
    Button* m_button = nullptr;
    Node* m_summaryDot = nullptr;
    std::array<Node*, 4> m_dots{};
    std::array<bool, 4> m_isRed{};
    bool m_isOpen = false;
    double m_pressed = -1; // when the button was
};
