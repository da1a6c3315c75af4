#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Thanks for a message to the makers.
class FeedbackSentNoticeDialog : public LayoutDialog {
public:
    static RefPtr<FeedbackSentNoticeDialog> createInstance() { return {}; }
};
