#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Tells that a player's way home is open. Closes by itself.
class HomeUnlockDialog : public LayoutDialog {
public:
    static RefPtr<HomeUnlockDialog> createInstance(const std::string& name, int colorIndex);

    void onTimelineEnded(const std::string&) override { removeMyFromParent(true); }

private:
    void bind(LayoutBinder&) override;

    Label* m_name = nullptr;
    Sprite* m_leftPath = nullptr;
    Sprite* m_rightPath = nullptr;
    Sprite* m_pawn = nullptr;
};
