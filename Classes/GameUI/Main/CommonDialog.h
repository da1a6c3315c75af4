#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// A short notice that closes by itself, or at a touch.
class CommonDialog : public LayoutDialog {
    SCREEN(CommonDialog)

    void bind(LayoutBinder&) override;
    void onCreated(const std::string& text, float seconds, std::function<void()> onClose = {});
    void onOpened() override;
    void onTouchEnded(const Touch&) override { close(); }
    void setString(const std::string& text);
    void close();

    NineSlice* m_panel = nullptr;
    Label* m_text = nullptr;
    float m_seconds = 1;
    std::function<void()> m_onClose;
};
