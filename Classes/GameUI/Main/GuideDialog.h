#pragma once

#include "Data/GuideInfo.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"

#include <functional>

// Explains a step of a tutorial on top of the running screen: all is dark but what the hand points at.
class GuideDialog : public LayoutDialog {
    SCREEN(GuideDialog, "TutorialSkipDialog")

public:
    using LayoutDialog::show;
    void show(GuideInfo* row, std::function<void()> onDone);

private:
    static constexpr int handTag = 100011, bubbleTag = 100012, darknessTag = 100013;

    void bind(LayoutBinder&) override;
    void onTouchEnded(const Touch&) override;
    void onTutorialSkip();

    void showStep(GuideInfo* row);
    void pointAt(const Rect& place);
    void addHand(const Rect& place);
    void showBubble(const Rect& place);
    bool awaitsPawn() const;
    bool isTouched(const Touch&) const;
    void goOn();
    void finish(bool isDone);

    Node* m_darkness = nullptr; // for steps that point at nothing
    Button* m_skipButton = nullptr;
    RefPtr<GuideInfo> m_row;
    WeakPtr<Node> m_target;
    std::function<void()> m_onDone;
    bool m_isReady = false; // touches count
};
