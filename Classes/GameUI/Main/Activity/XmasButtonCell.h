#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

// The Christmas tasks' button on the home screen, there while the server has such tasks.
class XmasButtonCell : public LayoutCell {
    SCREEN(XmasButtonCell)

public:
    void onEnter() override;

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onXmasTasks();

    Button* m_button = nullptr;
};
