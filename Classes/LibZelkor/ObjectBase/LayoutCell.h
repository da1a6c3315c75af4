/*
 * Passes two signals, a yes or no and a number of seconds, from a cell to whoever has set a
 * callback. Without a callback a signal is dropped, so a cell also works where nobody listens.
 */
#pragma once

#include "LibZelkor/ObjectBase/LayoutLayer.h"

// Base of list rows and of panels that stand inside other layouts.
class LayoutCell : public LayoutLayer {
public:
    void setClickCallback(std::function<void(bool)> callback) { m_clickCallback = std::move(callback); }
    void setClickDelayCallback(std::function<void(float)> callback)
    {
        m_clickDelayCallback = std::move(callback);
    }
    void runClickCallback(bool value)
    {
        if (m_clickCallback)
            m_clickCallback(value);
    }
    void runClickEnableDelayCallback(float seconds)
    {
        if (m_clickDelayCallback)
            m_clickDelayCallback(seconds);
    }

private:
    std::function<void(bool)> m_clickCallback;
    std::function<void(float)> m_clickDelayCallback;
};
