#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

// The festival's button on the home screen.
class LudoFestivalMainButtonCell : public LayoutCell {
    SCREEN(LudoFestivalMainButtonCell)

public:
    void initWithData(std::function<void()> onTap) { m_onTap = std::move(onTap); }
    void onEnter() override;

private:
    void bind(LayoutBinder&) override;
    void onMillionPrize();

    Button* m_button = nullptr;
    Node* m_dot = nullptr;
    std::function<void()> m_onTap;
};
