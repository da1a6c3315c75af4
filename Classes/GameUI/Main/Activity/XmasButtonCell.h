#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

// The Christmas tasks' button on the home screen. A season's package brings it by its layout.
class XmasButtonCell : public LayoutCell {
    SCREEN(XmasButtonCell)

public:
    void onEnter() override;

private:
    void bind(LayoutBinder&) override;
    void onXmasTasks();

    Button* m_button = nullptr;
};
