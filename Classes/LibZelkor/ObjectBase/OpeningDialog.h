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
    // Its answers may cost a game: they wait for whoever still taps at what has opened it.
    void guardAnswers() { m_guardsAnswers = true; }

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
    void takePresses()
    {
        constexpr float haste = 0.25f;
        if (m_guardsAnswers)
            setClickEnableDelay(haste);
        else
            setIsClick(true);
    }

    bool m_guardsAnswers = false;
};
