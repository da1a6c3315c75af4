#pragma once

#include "Constants/ScreenNames.h"
#include "GameUI/Main/PageDialog.h"

#include <functional>
#include <vector>

class TrimsInfo;

namespace engine {
class TableView;
}

// The collection of avatar frames, in tabs by their kind.
class TrimsDialog : public PageDialog {
    SCREEN(TrimsDialog)

public:
    void onEnter() override;
    void removeMyFromParent(bool remove) override;

private:
    void bind(LayoutBinder&) override;
    void onCreated(std::function<void()> onClosed);
    void onTab(Ref* button);
    void changeType(int kind); // 1 level, 2 achievement, 3 special, 4 coins
    void arrange();
    void updataTrims();
    void chooseTrim(TrimsInfo& frame);
    void buyTrim(TrimsInfo& frame);
    void offerChannelStore();
    const char* pageBelow() const override { return kGuestDialogName; }

    std::array<Button*, 4> m_tabs{};
    Node* m_listNode = nullptr;
    TableView* m_table = nullptr;
    std::vector<TrimsInfo*> m_frames; // of the current tab
    int m_buyId = 0; // has been asked for and not arrived yet
    std::function<void()> m_onClosed;
};
