/*
 * Moves the wheel in fixed steps of a sixtieth of a second: it gathers speed for 120 steps, keeps
 * it until the 300th, and then aim sets the braking.
 */
#include "GameUI/GoldPrize/WheelTurn.h"

#include <cmath>

namespace {
constexpr int stepsASecond = 60;
constexpr int fast = 2 * stepsASecond, slower = 5 * stepsASecond;
constexpr float gatheredSpeed = 0.1f, crawlingSpeed = 1.2f;
constexpr float untilTheMiddle = WheelTurn::fieldWidth / 2;
} // namespace

WheelTurn::WheelTurn(float from, int field)
    : m_field(field)
    , m_rotation(from)
    , m_gain(gatheredSpeed)
{
}

int WheelTurn::fieldAt(float rotation)
{
    // Field numbers fall as the rotation grows: 0 to 22.5 degrees is field 1, the next 22.5 are
    // field 16.
    const int passed = int(std::floor(rotation / fieldWidth));
    return fields - ((passed - 1) % fields + fields) % fields;
}

void WheelTurn::advance(float seconds)
{
    for (m_rest += seconds * stepsASecond; m_rest >= 1 && !m_isOver; --m_rest)
        step();
}

void WheelTurn::step()
{
    ++m_steps;
    if (m_steps >= slower && !m_isAimed)
        aim();
    else if (m_steps > fast && !m_isAimed)
        m_gain = 0;
    m_speed += m_gain;
    if (m_speed <= 0 && m_isAimed) {
        m_isCrawling = true;
        m_speed = crawlingSpeed;
    }
    m_rotation += m_speed;
    m_isOver = m_isCrawling && m_rotation >= m_target;
}

// At least half a turn away, so that nobody sees it brake.
void WheelTurn::aim()
{
    constexpr float halfATurn = 180, turn = 360;
    m_isAimed = true;
    m_rotation = std::fmod(m_rotation, turn);
    m_target = untilTheMiddle + float(fields + 1 - m_field) * fieldWidth;
    float way = m_target - m_rotation;
    if (way < halfATurn)
        way += turn;
    // Even braking from speed v over a way s takes v * v / (2 * s): 12 degrees a step over 360
    // gives 0.2.
    m_gain = -m_speed * m_speed / (2 * way);
}
