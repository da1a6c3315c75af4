#include "LibZelkor/ObjectBase/Night.h"

#include "stage/Timers.h"

static constexpr float secondsToFall = 0.2f;
static constexpr float secondsToLift = 0.18f;

static std::uint8_t between(std::uint8_t from, std::uint8_t to, float share)
{
    return std::uint8_t(std::lround(float(from) + (float(to) - float(from)) * share));
}

void Night::fall(ColorLayer* ground)
{
    const RefPtr<ColorLayer> last = m_ground.lock();
    if (last == ground && m_isDark)
        return;
    Color4 seen = last ? last->fill() : Color4(0, 0, 0, 0);
    if (last)
        last->setFill(m_own);
    if (last && last != ground)
        last->setVisible(false);
    m_ground = ground;
    m_own = ground->fill();
    m_isDark = true;
    if (seen.a == 0)
        seen = Color4(m_own.rgb(), 0);
    ground->setVisible(true);
    ground->setFill(seen);
    change(m_own, secondsToFall);
}

void Night::lift()
{
    if (std::exchange(m_isDark, false))
        change(Color4(m_own.rgb(), 0), secondsToLift);
}

void Night::change(Color4 target, float seconds)
{
    const RefPtr<ColorLayer> ground = m_ground.lock();
    if (!ground)
        return;
    timers::cancel(this, "change");
    timers::every(
        this, "change", 0, [this, from = ground->fill(), target, seconds, passed = 0.0f](float step) mutable {
            passed += step;
            const float share = std::min(1.0f, passed / seconds);
            if (const RefPtr<ColorLayer> changing = m_ground.lock())
                changing->setFill({between(from.r, target.r, share), between(from.g, target.g, share),
                    between(from.b, target.b, share), between(from.a, target.a, share)});
            if (share < 1)
                return;
            if (const RefPtr<ColorLayer> gone = m_isDark ? nullptr : m_ground.lock()) {
                gone->setVisible(false);
                gone->setFill(m_own); // the dialog may open again
                m_ground = nullptr;
            }
            timers::cancel(this, "change");
        });
}
