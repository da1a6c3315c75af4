#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Help during a quick game.
class InGameRulesDialog : public LayoutDialog {
public:
    enum Page { WayHome = 1, Basics = 2, ClosedHome = 3 };
    static RefPtr<InGameRulesDialog> createInstance(Page page);

    void onNodeLoaded() override;
    void onEnter() override;
    void onExit() override;

private:
    void bind(LayoutBinder&) override;
    void onNext() { playTimeLine(Basics); }
    void playTimeLine(Page page);

    std::array<Label*, 3> m_texts{};
};
