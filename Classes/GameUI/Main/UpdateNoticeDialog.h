#pragma once

#include "GameUI/Main/ServerTextDialog.h"

// There is a newer version of the game.
class UpdateNoticeDialog : public ServerTextDialog {
    SCREEN(UpdateNoticeDialog)

    void bind(LayoutBinder&) override;
    void onCreated(const std::string& text) { showText(m_area, text); }
    void onGoUpdate();

    Node* m_area = nullptr;
};
