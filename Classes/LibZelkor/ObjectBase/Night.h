#pragma once

#include "LibZelkor/Engine.h"
#include "draw/ColorLayer.h"

// The dark grounds behind dialogs. They fall and lift slowly, and where one takes the place of another it
// begins with the colour in which that one was last seen: light never jumps.
class Night : public Ref {
public:
    struct Shade {
        ColorLayer* ground;
        Color4 color; // to be seen in; clear: not at all
    };
    // What is to be seen from now on. Grounds that are not named any more have gone with their dialogs.
    void change(const std::vector<Shade>& shades);
    Color4 colorOf(const ColorLayer& ground) const; // its own, at rest

private:
    struct Fading {
        WeakPtr<ColorLayer> ground;
        Color4 own;
        Color4 from;
        Color4 to;
        float time = 0;
        bool isOver() const;
    };

    Fading& find(ColorLayer* ground);
    void turn(Fading& fading, Color4 to);
    Color4 takeOver(); // the colour of one that lifts, which is not seen any more
    void advance(float seconds);

    std::vector<Fading> m_grounds;
};
