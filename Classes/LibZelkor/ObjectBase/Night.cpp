/*
 * Fades a set of dialog grounds towards the colours last asked for. `change` sets a target for
 * each ground through `find` and `turn`, and a timer then calls `advance` until all have arrived.
 * A ground is in the list from its first naming until it has lifted or is gone, and meanwhile the
 * list keeps its own colour, since its fill is in mid-fade.
 */
#include "LibZelkor/ObjectBase/Night.h"

#include "stage/Timers.h"

#include <algorithm>

namespace {

constexpr Color4 clear{0, 0, 0, 0};

std::uint8_t between(std::uint8_t from, std::uint8_t to, float share)
{
    return std::uint8_t(std::lround(float(from) + (float(to) - float(from)) * share));
}

Color4 between(Color4 from, Color4 to, float share)
{
    return {between(from.r, to.r, share), between(from.g, to.g, share), between(from.b, to.b, share),
        between(from.a, to.a, share)};
}

float secondsTo(Color4 color) { return color.a == 0 ? 0.18f : 0.2f; }

} // namespace

bool Night::Fading::isOver() const { return time >= secondsTo(to); }

Color4 Night::colorOf(const ColorLayer& ground) const
{
    const auto known =
        std::ranges::find(m_grounds, &ground, [](const Fading& one) { return one.ground.get(); });
    return known == m_grounds.end() ? ground.fill() : known->own;
}

void Night::change(const std::vector<Shade>& shades)
{
    // Grounds that go must turn first: `takeOver` looks for one already on its way to clear, and
    // the new ones below take its colour.
    for (Fading& known : m_grounds)
        if (std::ranges::find(shades, known.ground.get(), &Shade::ground) == shades.end())
            turn(known, clear);
    for (const Shade& shade : shades)
        turn(find(shade.ground), shade.color);
    timers::every(this, "change", 0, [this](float seconds) { advance(seconds); });
}

Night::Fading& Night::find(ColorLayer* ground)
{
    const auto known =
        std::ranges::find(m_grounds, ground, [](const Fading& one) { return one.ground.get(); });
    if (known != m_grounds.end())
        return *known;
    // The own colour is saved before the fill is made clear. Start and target are both clear, so
    // `turn` sees a ground that is not shown yet.
    const Color4 own = ground->fill();
    ground->setFill({own.rgb(), 0});
    return m_grounds.emplace_back(WeakPtr<ColorLayer>(ground), own, ground->fill(), ground->fill());
}

void Night::turn(Fading& fading, Color4 to)
{
    const RefPtr<ColorLayer> ground = fading.ground.lock();
    // The same target again does not restart a fade, and one clear counts as any other.
    if (!ground || (to.a == 0 ? fading.to.a == 0 : fading.to == to))
        return;
    if (to.a > 0 && ground->fill().a == 0)
        if (const Color4 seen = takeOver(); seen.a > 0)
            ground->setFill(seen);
    fading.from = ground->fill();
    // Lifting keeps the hue and lowers only the alpha: {20, 30, 40, 180} goes to {20, 30, 40, 0}.
    fading.to = to.a == 0 ? Color4(fading.from.rgb(), 0) : to;
    fading.time = 0;
    ground->setVisible(true);
}

Color4 Night::takeOver()
{
    for (Fading& other : m_grounds)
        if (const RefPtr<ColorLayer> ground = other.ground.lock();
            ground && other.to.a == 0 && ground->fill().a > 0) {
            const Color4 seen = ground->fill();
            // The giver jumps to its end and its time is used up, so the two are not seen on top
            // of each other and `advance` only has to put it away.
            ground->setFill(other.to);
            other.time = secondsTo(other.to);
            return seen;
        }
    return clear;
}

void Night::advance(float seconds)
{
    for (Fading& fading : m_grounds) {
        const RefPtr<ColorLayer> ground = fading.ground.lock();
        if (!ground || fading.isOver())
            continue;
        fading.time += seconds;
        // The cap keeps a long frame from overshooting. From alpha 0 to 180 in 0.2 seconds, 0.05
        // seconds give a share of 0.25 and alpha 45.
        ground->setFill(between(fading.from, fading.to, std::min(1.0f, fading.time / secondsTo(fading.to))));
    }
    std::erase_if(m_grounds, [](const Fading& fading) {
        const RefPtr<ColorLayer> ground = fading.ground.lock();
        if (ground && (fading.to.a > 0 || !fading.isOver()))
            return false;
        if (ground) {
            ground->setVisible(false);
            // Without this the next `find` would save the faded fill as the ground's own colour.
            ground->setFill(fading.own); // the dialog may open again
        }
        return true;
    });
    if (std::ranges::all_of(m_grounds, &Fading::isOver))
        timers::cancel(this, "change");
}
