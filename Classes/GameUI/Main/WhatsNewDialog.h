#pragma once

#include "GameUI/Main/ServerTextDialog.h"

// News of the game, with the way to the event that they are about.
class WhatsNewDialog : public ServerTextDialog {
    SCREEN(WhatsNewDialog)

    void bind(LayoutBinder&) override;
    void onCreated(const std::string& text) { showText(m_area, text); }
    void onToEvent();

    Node* m_area = nullptr;
};
