#pragma once

#include "LibZelkor/Engine.h"
#include "draw/ColorLayer.h"

// The dark ground behind dialogs. However many lie on each other, one is seen, and it never jumps: the next
// begins with the colour of the last.
class Night : public Ref {
public:
    void fall(ColorLayer* ground); // that of the topmost dialog
    void lift();
    Color4 colorOf(const ColorLayer& ground) const
    {
        return m_ground.get() == &ground ? m_own : ground.fill();
    }

private:
    void change(Color4 target, float seconds);

    WeakPtr<ColorLayer> m_ground;
    Color4 m_own; // its colour at rest
    bool m_isDark = false;
};
