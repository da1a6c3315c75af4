#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

class LudoFestivalNet;

// The festival's button on the home screen. The festival opens here, whoever has asked for it.
class LudoFestivalMainButtonCell : public LayoutCell {
    SCREEN(LudoFestivalMainButtonCell)

public:
    void initWithData(std::function<void()> onTap) { m_onTap = std::move(onTap); }
    void onEnter() override;

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onMillionPrize();
    static void open(LudoFestivalNet& record, bool isDrawing);

    Button* m_button = nullptr;
    std::function<void()> m_onTap;
};
