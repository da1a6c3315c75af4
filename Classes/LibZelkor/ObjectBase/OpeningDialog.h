#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// A dialog that takes no press before its entrance has played.
class OpeningDialog : public LayoutDialog {
public:
    void onNodeLoaded() override { setIsClick(false); }
    void onTimelineEnded(const std::string& name) override
    {
        setIsClick(true);
        LayoutDialog::onTimelineEnded(name);
    }
};
