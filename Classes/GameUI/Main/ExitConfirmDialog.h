#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// A question with yes and no.
class ExitConfirmDialog : public LayoutDialog {
public:
    static RefPtr<ExitConfirmDialog> createInstance(
        int type, std::function<void()> onYes, std::function<void()> onNo = {})
    {
        return {};
    }
};
