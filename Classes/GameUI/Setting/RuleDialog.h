#pragma once

#include "Constants/ScreenNames.h"
#include "GameUI/Main/PageDialog.h"

namespace engine {
class ScrollView;
}

// The rules of the game in five pages: classic, quick, points, auto-play, buddies.
class RuleDialog : public PageDialog {
    SCREEN(RuleDialog, "RulesDialog")

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onCreated(int tab) { changeType(tab); }
    void onTab(Ref* button);
    void changeType(int tab); // from 1; another number shows the first
    const char* pageBelow() const override { return kSettingDialogName; }

    Node* m_display = nullptr;
    std::array<Button*, 5> m_tabs{};
    std::array<RefPtr<LayoutLayer>, 5> m_pages;
    ScrollView* m_list = nullptr;
};
