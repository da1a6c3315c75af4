/*
 * Moves, turns, scales and fades a dialog's children between their place and a far end, by a table
 * with one row for each DialogWay. start picks the row, advance first uses up the wait and then
 * counts the time, and draw turns that time into a share of the distance. swung builds the
 * transform from it, for the screen changes of GameScene too.
 */
#include "LibZelkor/ObjectBase/DialogMotion.h"

#include "LibZelkor/ObjectBase/LayoutDialog.h"

#include <map>
#include <numbers>

namespace {

// Where a way begins or ends; its other end is the dialog's place.
struct Away {
    Vec2 offset;
    float degrees = 0;
    float scale = 1;
    float opacity = 1;
};

struct Way {
    Away away;
    float seconds;
    bool isIn;
    float (*ease)(float fraction); // of the way from or to that end
};

// Reaches about 1.016 near t = 0.9, where the sine peaks, and comes back to exactly 1 at t = 1.
float beyondAndBack(float t)
{
    constexpr float angle = 1.75f; // somewhat more than a quarter of a turn
    return std::sin(angle * t) / std::sin(angle);
}
float slowing(float t) { return std::sin(t * std::numbers::pi_v<float> / 2); }
float hurrying(float t) { return t * std::sqrt(t); }

const Way& find(DialogWay way)
{
    // ToLeft and ToRight take the time of the ways in, so that a leaving step keeps pace with the
    // one that pushes it.
    constexpr float in = DialogMotion::secondsIn, out = DialogMotion::secondsOut;
    static const std::map<DialogWay, Way> ways{
        {DialogWay::None, {{}, 0, true, slowing}},
        {DialogWay::Rise, {{{0, -1000}, 18}, in, true, beyondAndBack}},
        {DialogWay::Pop, {{{}, 0, 0.7f, 0}, in, true, beyondAndBack}},
        {DialogWay::FromRight, {{{760, 0}, 3}, in, true, slowing}},
        {DialogWay::FromLeft, {{{-760, 0}, -3}, in, true, slowing}},
        {DialogWay::Drop, {{{0, -1000}, -14}, out, false, hurrying}},
        {DialogWay::Vanish, {{{}, 0, 0.8f, 0}, out, false, hurrying}},
        {DialogWay::ToLeft, {{{-760, 0}, -3}, in, false, slowing}},
        {DialogWay::ToRight, {{{760, 0}, 3}, in, false, slowing}},
    };
    // Each DialogWay needs its row, since at throws for a missing one.
    return ways.at(way);
}

} // namespace

// Reckoned in pixels: turned in the stretched design, a panel would lean.
Transform swung(Vec2 offset, float degrees, float scale)
{
    const Size screen = Stage::get().designSize();
    const Vec2 middle{screen.width / 2, screen.height / 2}, unit = Stage::get().pixelsPerUnit();
    const float angle = -degrees * std::numbers::pi_v<float> / 180;
    const float c = std::cos(angle) * scale, s = std::sin(angle) * scale;
    // With units twice as wide as high, the second number doubles and the third halves, which
    // makes the turn a true one in pixels.
    Transform turned{c, s * unit.x / unit.y, -s * unit.y / unit.x, c};
    // The shift is still zero here, so this is just what brings the middle of the screen to middle
    // + offset.
    const Vec2 place = middle + offset - turned.apply(middle);
    turned.tx = place.x;
    turned.ty = place.y;
    return turned;
}

void DialogMotion::start(DialogWay way)
{
    m_way = way;
    m_time = 0;
}

void DialogMotion::advance(float seconds)
{
    if (isWaiting()) {
        m_wait = std::max(0.0f, m_wait - seconds);
        return;
    }
    m_time += seconds;
    // A finished way in becomes None, at rest. A way out keeps its name, so draw goes on leaving
    // out the parts that went.
    if (find(m_way).isIn && !isMoving())
        m_way = DialogWay::None;
}

bool DialogMotion::isMoving() const { return isWaiting() || m_time < find(m_way).seconds; }

// From the middle of the screen to that of the panel, which grows where it stands.
static Vec2 toPanel(const std::vector<RefPtr<Node>>& picture)
{
    const auto panel = std::ranges::find(picture, LayoutDialog::panelTag, &Node::tag);
    if (panel == picture.end())
        return {};
    const Size screen = Stage::get().designSize();
    return (*panel)->boundingBox().center() - Vec2{screen.width / 2, screen.height / 2};
}

void DialogMotion::draw(
    const std::vector<RefPtr<Node>>& picture, Renderer& renderer, const Transform& place, float opacity) const
{
    if (isWaiting())
        return;
    const Way& way = find(m_way);
    const float passed = way.seconds > 0 ? way.ease(std::min(1.0f, m_time / way.seconds)) : 1;
    // The share is 1 at the far end and 0 in place: a way in runs from 1 to 0, a way out from 0 to
    // 1.
    const float share = way.isIn ? 1 - passed : passed;
    const float scale = 1 + (way.away.scale - 1) * share;
    // Scaling round the screen's middle would shift the panel: one 100 to the right would stand at
    // 70 with scale 0.7, so 30 is added.
    const Vec2 offset = way.away.offset * share + toPanel(picture) * (1 - scale);
    const Transform moved = place * swung(offset, way.away.degrees * share, scale);
    // beyondAndBack makes the share slightly negative, which would lift the opacity above 1.
    const float fade = 1 + (way.away.opacity - 1) * std::clamp(share, 0.0f, 1.0f);
    for (const auto& part : picture)
        if (part->tag() == LayoutDialog::backdropTag)
            part->visit(renderer, place, opacity);
        else if (part->tag() == LayoutDialog::airTag)
            part->visit(renderer, place, way.isIn ? opacity : opacity * (1 - share));
        else if (isMoving() || way.isIn)
            part->visit(renderer, moved, opacity * fade);
}
