#pragma once

#include "GameUI/Main/PageDialog.h"

// The choice of the language; nothing changes before it is confirmed.
class LanguageDialog : public PageDialog {
    SCREEN(LanguageDialog)

public:
    static constexpr const char* isAnswered = "newUser"; // a setting: 1 when nobody has to ask any more

    void onEnter() override;
    void removeMyFromParent(bool remove) override;

private:
    void bind(LayoutBinder&) override;
    void onLanguage(Ref* button);
    void onOkay();
    void changeType(int language); // marks it as chosen

    std::array<Button*, 6> m_buttons{};
    std::array<Node*, 6> m_marks{};
    int m_language = 0;
};
