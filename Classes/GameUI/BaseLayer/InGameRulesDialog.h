#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "Service/Game/Screens.h"

// Help during a quick game.
class InGameRulesDialog : public LayoutDialog {
    SCREEN(InGameRulesDialog)

public:
    void onNodeLoaded() override;
    void onEnter() override;
    void onExit() override;

private:
    void bind(LayoutBinder&) override;
    void onCreated(EM_QUICK_RULES page) { playTimeLine(page); }
    void onNext() { playTimeLine(Basics); }
    void playTimeLine(EM_QUICK_RULES page);

    std::array<Label*, 3> m_texts{};
};
