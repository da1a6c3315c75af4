/*
 * Works out an offset from the time passed since the start, either eased towards a target or
 * slowed down evenly like a throw. startScroll() or fling() sets the course; after that the offset
 * changes only when computeScrollOffset() is called.
 */
#include "LibZelkor/Util/UIControls/Scroller.h"

#include "base/Clock.h"

static constexpr float deceleration = 926.61066f; // units a second, every second
static constexpr std::int64_t early = 300; // the last milliseconds would hardly move it

static Vec2 rounded(Vec2 way) { return {std::round(way.x), std::round(way.y)}; }

void Scroller::startScroll(Vec2 start, Vec2 way, int milliseconds)
{
    m_start = m_current = start;
    m_final = start + way;
    m_velocity = 0;
    m_duration = milliseconds;
    m_startTime = clock::now();
    m_isFinished = false;
}

void Scroller::fling(Vec2 start, Vec2 velocity, const Rect& bounds)
{
    const float speed = velocity.length();
    // Even braking takes speed / deceleration seconds, so a speed of 1853 lasts about 2 seconds
    // and goes about 1853 units. startScroll() clears the speed, so it has to come first.
    startScroll(start, {}, int(speed * 1000 / deceleration));
    m_velocity = speed;
    m_direction = speed > 0 ? velocity * (1 / speed) : Vec2{1, 1};
    m_bounds = bounds;
    m_final = thrown(std::trunc(speed * speed / (2 * deceleration)));
}

Vec2 Scroller::thrown(float way) const
{
    const Vec2 target = m_start + rounded(m_direction * way);
    return {std::max(std::min(target.x, m_bounds.right()), m_bounds.left()),
        std::max(std::min(target.y, m_bounds.top()), m_bounds.bottom())};
}

std::int64_t Scroller::timePassed() const { return clock::now() - m_startTime; }

bool Scroller::computeScrollOffset()
{
    if (m_isFinished)
        return false;
    const std::int64_t passed = timePassed();
    const float seconds = float(passed) / 1000;
    // Jumps to the target and still returns true, so the caller fetches it. A duration of 300 or
    // less lands on the first call, which also keeps 0 out of the division below.
    if (passed >= m_duration - early)
        abortAnimation();
    else if (m_velocity > 0)
        m_current = thrown(m_velocity * seconds - deceleration * seconds * seconds / 2);
    else
        m_current = m_start + rounded((m_final - m_start) * viscousFluid(float(passed) / float(m_duration)));
    return true;
}

void Scroller::abortAnimation()
{
    m_current = m_final;
    m_isFinished = true;
}

void Scroller::extendDuration(int milliseconds)
{
    // The duration counts from the start, so the time already passed is added.
    m_duration = timePassed() + milliseconds;
    m_isFinished = false;
}

void Scroller::setFinal(Vec2 target)
{
    m_final = target;
    m_isFinished = false;
}

// From 0 to 1 like something that sinks into honey.
float Scroller::viscousFluid(float time)
{
    constexpr float scale = 8;
    const auto sunk = [](float x) {
        const float start = std::exp(-1.0f);
        return x < 1 ? x - (1 - std::exp(-x)) : start + (1 - std::exp(1 - x)) * (1 - start);
    };
    // Dividing by the value at 8 makes the end exactly 1. Half the time already covers about 97
    // percent of the way.
    return sunk(time * scale) / sunk(scale);
}
