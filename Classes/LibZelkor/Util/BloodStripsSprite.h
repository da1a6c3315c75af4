#pragma once

#include "LibZelkor/Engine.h"
#include "draw/Sprite.h"

// A bar for what is left of something: the front jumps there at once, a second one behind it follows in half
// a second. The pictures of frame, second bar and front are "bloodStrips1" to 3 of the language table.
class BloodStripsSprite : public NineSlice {
public:
    static RefPtr<BloodStripsSprite> create(); // empty without the frame's picture

    void setProgressTimer(float total, float current);
    void resetScale(); // both full
    void setSize(Size size) override;

private:
    RefPtr<NineSlice> m_trailing;
    RefPtr<NineSlice> m_front;
};
