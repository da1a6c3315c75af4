#pragma once

#include "GameUI/Main/PageDialog.h"

// The choice of the language; nothing changes before it is confirmed.
class LanguageDialog : public PageDialog {
    SCREEN(LanguageDialog)

public:
    void onEnter() override;

private:
    void bind(LayoutBinder&) override;
    void onLanguage(Ref* button);
    void onOkay();
    void changeType(int language); // marks it as chosen

    std::array<Button*, 6> m_buttons{};
    std::array<Node*, 6> m_marks{};
    int m_language = 0;
};
