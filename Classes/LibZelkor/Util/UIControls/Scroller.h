#pragma once

#include "LibZelkor/Engine.h"
#include "base/Geometry.h"

// Moves an offset to a target, quickly at first, or throws it until it has lost its speed. Ask it for the
// offset in every frame.
class Scroller {
public:
    void startScroll(Vec2 start, Vec2 way, int milliseconds = 250);
    void fling(Vec2 start, Vec2 velocity, const Rect& bounds); // units a second
    bool computeScrollOffset(); // moves on; false when it has ended before
    Vec2 getCurr() const { return {std::trunc(m_current.x), std::trunc(m_current.y)}; } // whole numbers

    bool isFinished() const { return m_isFinished; }
    void forceFinished(bool finished) { m_isFinished = finished; } // stays where it is
    void abortAnimation(); // at the target at once
    void extendDuration(int milliseconds); // from now on
    void setFinal(Vec2 target);
    std::int64_t timePassed() const; // milliseconds

private:
    static float viscousFluid(float time);
    Vec2 thrown(float way) const;

    Vec2 m_start, m_final, m_current;
    Vec2 m_direction; // of a throw
    Rect m_bounds;
    float m_velocity = 0; // 0: it is no throw
    std::int64_t m_startTime = 0;
    std::int64_t m_duration = 0;
    bool m_isFinished = true;
};
