#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The player has reached a new level. Goes by itself, or at a touch.
class LevelUpDialog : public LayoutDialog {
    SCREEN(LevelUpDialog)

public:
    void onTimelineEnded(const std::string& name) override { removeMyFromParent(true); }
    void onTouchEnded(const Touch&) override { removeMyFromParent(true); }

private:
    void bind(LayoutBinder&) override;
    void onCreated(int level, int kind);

    Label* m_level = nullptr;
};
