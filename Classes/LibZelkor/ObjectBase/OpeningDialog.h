#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// A dialog that takes no press before its entrance has played.
class OpeningDialog : public LayoutDialog {
public:
    void onTimelineEnded(const std::string& name) override
    {
        setIsClick(true);
        LayoutDialog::onTimelineEnded(name);
    }

protected:
    void layoutLoaded() override
    {
        LayoutDialog::layoutLoaded();
        setIsClick(false);
    }
    void onOpened() override
    {
        if (!timelines() || timelines()->running().empty()) // it may have an entrance of its own
            setIsClick(true);
    }
};
