#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// A dialog that takes no press before its entrance has played.
class OpeningDialog : public LayoutDialog {
public:
    void onTimelineEnded(const std::string& name) override
    {
        takePresses();
        LayoutDialog::onTimelineEnded(name);
    }

protected:
    // Its answers may cost a game: they wait a little, and again after each tap that comes too early. Whoever
    // still taps at what has opened the dialog has not read it.
    void guardAnswers();

    void layoutLoaded() override
    {
        LayoutDialog::layoutLoaded();
        setIsClick(false);
    }
    void onOpened() override
    {
        if (!timelines() || timelines()->running().empty()) // it may have an entrance of its own
            takePresses();
    }

private:
    void takePresses();

    int m_hastyTaps = 0; // before the answers count
    bool m_guardsAnswers = false;
};
