#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Tells that a player's way home is open: a ribbon at the base, while the game goes on. Closes by itself.
class HomeUnlockDialog : public LayoutDialog {
    SCREEN(HomeUnlockDialog)

public:
    void onEnter() override;
    void onTimelineEnded(const std::string&) override { removeMyFromParent(true); }

private:
    void bind(LayoutBinder&) override;
    void onCreated(const std::string& name, int colorIndex, Vec2 place);

    Label* m_name = nullptr;
    Sprite* m_leftPath = nullptr;
    Sprite* m_rightPath = nullptr;
    Sprite* m_pawn = nullptr;
};
