#include "LibZelkor/ObjectBase/OpeningDialog.h"

void OpeningDialog::guardAnswers()
{
    m_guardsAnswers = true;
    const auto taps = TouchListener::create(TouchMode::Watch);
    taps->began = [](const Touch&) { return true; };
    taps->ended = [this](const Touch&) {
        constexpr int most = 5; // nobody is locked out
        constexpr float pause = 0.5f; // longer than a hasty hand makes
        if (isClick() || m_hastyTaps == most)
            return;
        ++m_hastyTaps;
        setIsClick(false); // the wait begins anew
        setClickEnableDelay(pause);
    };
    listen(taps);
}

void OpeningDialog::takePresses()
{
    constexpr float haste = 0.25f;
    if (!m_guardsAnswers)
        setIsClick(true);
    else if (m_hastyTaps == 0) // else the last tap has said when
        setClickEnableDelay(haste);
}
