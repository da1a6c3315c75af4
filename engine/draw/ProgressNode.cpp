/*
 * Draws a part of a sprite's picture, as a bar or as a sector. The setters store what to show and
 * call changed; draw then reads frame, colour, opacity and blend from the sprite anew. Shapes are
 * worked out in a unit square with y upwards, and a helper in draw turns such points into places
 * on the stage and in the texture.
 */
#include "draw/ProgressNode.h"

#include <numbers>

namespace engine {

RefPtr<ProgressNode> ProgressNode::create(RefPtr<Sprite> sprite)
{
    auto node = createObject<ProgressNode>();
    if (node) {
        node->setAnchor({0.5f, 0.5f});
        node->setSprite(std::move(sprite));
    }
    return node;
}

void ProgressNode::setSprite(RefPtr<Sprite> sprite)
{
    m_sprite = std::move(sprite);
    setSize(m_sprite ? m_sprite->size() : Size{});
    changed();
}

void ProgressNode::setPercent(float percent)
{
    percent = std::clamp(percent, 0.0f, 100.0f);
    // The same percentage again, also after clamping (120 while 100 is set), counts as no change.
    if (std::exchange(m_percent, percent) != percent)
        changed();
}

void ProgressNode::setKind(Kind kind)
{
    m_kind = kind;
    changed();
}

void ProgressNode::setReversed(bool reversed)
{
    m_reversed = reversed;
    changed();
}

void ProgressNode::setMidpoint(Vec2 midpoint)
{
    m_midpoint = midpoint;
    changed();
}

void ProgressNode::setChangeRate(Vec2 rate)
{
    m_changeRate = rate;
    changed();
}

namespace {
// Where the ray that left `center` at that angle, clockwise from up, meets the edge of the unit square.
Vec2 edgePoint(Vec2 center, float angle)
{
    const Vec2 way{std::sin(angle), std::cos(angle)};
    const auto reach = [](float from, float step) {
        // The distance to the side this step heads for. A step near zero gets a huge one, so the
        // other axis decides. From the middle at 45 degrees both give 0.71, which leads to the
        // corner 1, 1.
        return std::abs(step) < 1e-6f ? 1e6f : ((step > 0 ? 1 : 0) - from) / step;
    };
    const float length = std::min(reach(center.x, way.x), reach(center.y, way.y));
    return {
        std::clamp(center.x + way.x * length, 0.0f, 1.0f), std::clamp(center.y + way.y * length, 0.0f, 1.0f)};
}

// The edge of a sector that opens clockwise from the top.
std::vector<Vec2> sector(Vec2 center, float fraction)
{
    constexpr float turn = 2 * std::numbers::pi_v<float>;
    std::vector<Vec2> edge{edgePoint(center, 0)};
    // Clockwise from the upper right, so for a centre inside the square the angles rise and the
    // edge stays in order. From the middle, a fraction of 0.3 opens 108 degrees: the top, the
    // corner at 45, then about 1, 0.34.
    for (const Vec2 corner : {Vec2{1, 1}, Vec2{1, 0}, Vec2{0, 0}, Vec2{0, 1}}) {
        const float angle = std::atan2(corner.x - center.x, corner.y - center.y);
        if ((angle < 0 ? angle + turn : angle) < fraction * turn)
            edge.push_back(corner);
    }
    edge.push_back(edgePoint(center, fraction * turn));
    return edge;
}
} // namespace

void ProgressNode::draw(Renderer& renderer, const Transform& stageTransform, float opacity)
{
    const Frame* frame = m_sprite ? m_sprite->frame() : nullptr;
    if (!frame || m_percent <= 0)
        return;
    const Size size = frame->size();
    const TextureArea& area = frame->area();
    const Color3 tint = m_sprite->color();
    const Color4 own(std::uint8_t(color().r * tint.r / 255), std::uint8_t(color().g * tint.g / 255),
        std::uint8_t(color().b * tint.b / 255));
    const Color4 drawn = premultiplied(own, opacity * float(m_sprite->opacity()) / 255);
    // Part 0, 0 is the lower left of the picture. As v counts from the top, it reads area.bottom.
    const auto vertex = [&](Vec2 part) {
        const Vec2 p = stageTransform.apply({part.x * size.width, part.y * size.height});
        return Renderer::Vertex{p.x, p.y, std::lerp(area.left, area.right, part.x),
            std::lerp(area.bottom, area.top, part.y), drawn};
    };
    const auto quad = [&](Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
        renderer.quad(
            *frame->texture(), {vertex(a), vertex(b), vertex(c), vertex(d)}, m_sprite->blend(), isGray());
    };

    const float fraction = m_percent / 100;
    if (m_kind == Kind::Bar) {
        // With rate 1, 0 and midpoint 0.5, 0.5, 25 percent shows 0.25 x 1 of the picture, from
        // 0.375 to 0.625 across.
        const Vec2 shown{
            1 - m_changeRate.x + m_changeRate.x * fraction, 1 - m_changeRate.y + m_changeRate.y * fraction};
        const Vec2 from{m_midpoint.x * (1 - shown.x), m_midpoint.y * (1 - shown.y)};
        const Vec2 to = from + shown;
        return quad(from, {to.x, from.y}, {from.x, to.y}, to);
    }
    // Reversed, the sector is built around the mirrored midpoint and then mirrored back, so it
    // opens counterclockwise.
    const auto mirrored = [&](Vec2 p) { return m_reversed ? Vec2{1 - p.x, p.y} : p; };
    const auto edge = sector(mirrored(m_midpoint), fraction);
    for (std::size_t i = 1; i < edge.size(); ++i) {
        const Vec2 last = mirrored(edge[i]);
        quad(m_midpoint, mirrored(edge[i - 1]), last, last);
    }
}

} // namespace engine
