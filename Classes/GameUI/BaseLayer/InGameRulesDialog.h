/*
 * A rules dialog whose opening argument picks the first page; the next button then leads to the
 * basics, whichever page was up.
 */
#pragma once

#include "GameUI/Main/CountedDialog.h"
#include "Service/Game/Screens.h"

// Help during a quick game.
class InGameRulesDialog : public CountedDialog {
    SCREEN(InGameRulesDialog)

public:
    void onNodeLoaded() override;

private:
    void bind(LayoutBinder&) override;
    void onCreated(EM_QUICK_RULES page) { playTimeLine(page); }
    void onNext() { playTimeLine(Basics); }
    void playTimeLine(EM_QUICK_RULES page);

    std::array<Label*, 3> m_texts{};
};
