#pragma once

#include "GameUI/Main/ScrolledText.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"

// News of the game, with the way to the event that they are about.
class WhatsNewDialog : public LayoutDialog {
    SCREEN(WhatsNewDialog)

    void bind(LayoutBinder&) override;
    void onCreated(const std::string& text) { showScrolledText(m_area, text, Align::Center); }
    void onToEvent();

    Node* m_area = nullptr;
};
