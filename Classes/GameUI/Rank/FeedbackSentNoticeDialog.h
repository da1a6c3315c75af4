#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Thanks for the feedback; a touch anywhere closes it.
class FeedbackSentNoticeDialog : public LayoutDialog {
    SCREEN(FeedbackSentNoticeDialog)

public:
    void onTouchEnded(const Touch&) override { removeMyFromParent(true); }

private:
    void onNodeLoaded() override;
};
