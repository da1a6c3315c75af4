#pragma once

#include "GameUI/Main/ScrolledText.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"

// There is a newer version of the game.
class UpdateNoticeDialog : public LayoutDialog {
    SCREEN(UpdateNoticeDialog)

    void bind(LayoutBinder&) override;
    void onCreated(const std::string& text) { showScrolledText(m_area, text, Align::Center); }
    void onGoUpdate();

    Node* m_area = nullptr;
};
