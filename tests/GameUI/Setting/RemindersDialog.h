#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// What the game may remind a player of.
class RemindersDialog : public LayoutDialog {
    SCREEN(RemindersDialog)

    void bind(LayoutBinder&) override;
    void onCreated(const std::string& player);
    void onSwitch(Ref* button);

    Label* m_player = nullptr;
    std::array<Node*, 3> m_lights{}; // shown: on
};
