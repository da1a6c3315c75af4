/*
 * Two nodes that show a frame. One shared helper looks names up, and the overloads that take a
 * name pass what it finds to those that take a frame, where it is stored. A sprite hands the
 * renderer one rectangle in the frame's own size; a nine-slice cuts node and texture at its insets
 * and hands over up to nine. Both turn colour and opacity into one premultiplied tint, and draw
 * nothing without a frame.
 */
#include "draw/Sprite.h"

#include "base/Log.h"

#include <set>

namespace engine {

namespace {
// Tells once for each name when there is none.
RefPtr<Frame> findFrame(std::string_view name)
{
    static std::set<std::string, std::less<>> reported;
    auto frame = frames::named(name);
    // A name enters the set only when the lookup fails, so a later failure of the same name stays
    // silent.
    if (!frame && reported.emplace(name).second)
        log("there is no picture \"%.*s\"", int(name.size()), name.data());
    return frame;
}
} // namespace

Sprite::Sprite() { setAnchor({0.5f, 0.5f}); }

RefPtr<Sprite> Sprite::create() { return createObject<Sprite>(); }

RefPtr<Sprite> Sprite::create(std::string_view frameOrFile)
{
    auto sprite = create();
    return sprite && sprite->setFrame(frameOrFile) ? sprite : RefPtr<Sprite>();
}

RefPtr<Sprite> Sprite::create(Frame* frame)
{
    auto sprite = frame ? create() : RefPtr<Sprite>();
    if (sprite)
        sprite->setFrame(frame);
    return sprite;
}

bool Sprite::setFrame(std::string_view frameOrFile)
{
    const auto frame = findFrame(frameOrFile);
    if (frame)
        setFrame(frame);
    return bool(frame);
}

void Sprite::setFrame(Frame* frame)
{
    // The same frame again leaves a size that was set meanwhile as it is; a different one resets
    // it, to nothing for null.
    if (frame == m_frame.get())
        return;
    m_frame = frame;
    setSize(frame ? frame->size() : Size{});
    changed();
}

void Sprite::setBlend(Blend blend)
{
    m_blend = blend;
    changed();
}

void Sprite::setFlippedX(bool flipped)
{
    m_flippedX = flipped;
    changed();
}

void Sprite::draw(Renderer& renderer, const Transform& stageTransform, float opacity)
{
    if (!m_frame)
        return;
    // A copy, so that swapping its sides mirrors this sprite alone; the rectangle it is drawn in
    // stays the same.
    TextureArea area = m_frame->area();
    if (m_flippedX)
        std::swap(area.left, area.right);
    renderer.picture(*m_frame->texture(), area, {{}, m_frame->size()}, stageTransform,
        premultiplied(color(), opacity), m_blend, isGray());
}

NineSlice::NineSlice() { setAnchor({0.5f, 0.5f}); }

RefPtr<NineSlice> NineSlice::create(std::string_view frameOrFile)
{
    const auto frame = findFrame(frameOrFile);
    return create(frame);
}

RefPtr<NineSlice> NineSlice::create(Frame* frame)
{
    auto slice = frame ? createObject<NineSlice>() : RefPtr<NineSlice>();
    if (slice)
        slice->setFrame(frame);
    return slice;
}

bool NineSlice::setFrame(std::string_view frameOrFile)
{
    const auto frame = findFrame(frameOrFile);
    if (frame)
        setFrame(frame);
    return bool(frame);
}

void NineSlice::setFrame(Frame* frame)
{
    // After a null frame the next one counts as the first again. It replaces insets set before but
    // keeps a size already set. A 30 x 60 frame without insets of its own gets 10 at the sides and
    // 20 at bottom and top.
    if (frame && !m_frame) { // later ones keep size and insets
        const Size size = frame->size();
        const bool fromSheet = frame->insets() != Insets{};
        m_insets = fromSheet ? frame->insets()
                             : Insets{size.width / 3, size.height / 3, size.width / 3, size.height / 3};
        if (this->size() == Size{})
            setSize(size);
    }
    m_frame = frame;
    changed();
}

void NineSlice::setInsets(Insets insets)
{
    m_insets = insets;
    changed();
}

void NineSlice::setHollow(bool hollow)
{
    m_isHollow = hollow;
    changed();
}

namespace {
struct Cuts {
    std::array<float, 4> place; // on the node
    std::array<float, 4> area; // on the texture
};

// Edges keep their size until the node is too small for both; then they share what there is.
Cuts cut(float length, float picture, float first, float last, float areaFrom, float areaTo)
{
    // Insets of 10 and 10 cut a length of 100 at 0, 10, 90, 100. On a length of 10 squeeze is 0.5
    // and the cuts are 0, 5, 5, 10. The texture cuts are not squeezed: the whole edge is shown,
    // only smaller.
    const float squeeze = first + last > length ? length / (first + last) : 1;
    const float perUnit = picture > 0 ? (areaTo - areaFrom) / picture : 0;
    return {{0, first * squeeze, length - last * squeeze, length},
        {areaFrom, areaFrom + first * perUnit, areaTo - last * perUnit, areaTo}};
}
} // namespace

void NineSlice::draw(Renderer& renderer, const Transform& stageTransform, float opacity)
{
    if (!m_frame)
        return;
    const Size picture = m_frame->size();
    const TextureArea& whole = m_frame->area();
    const Cuts x = cut(size().width, picture.width, m_insets.left, m_insets.right, whole.left, whole.right);
    const Cuts y = cut(size().height, picture.height, m_insets.bottom, m_insets.top, whole.bottom, whole.top);
    const Color4 tint = premultiplied(color(), opacity);
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            const Rect place{{x.place[column], y.place[row]},
                {x.place[column + 1] - x.place[column], y.place[row + 1] - y.place[row]}};
            const bool isMiddle = row == 1 && column == 1;
            // A squeezed node has a middle without extent, which is skipped here. Rows count from
            // the bottom, so row + 1 gives the upper edge on the texture.
            if (place.size.width > 0 && place.size.height > 0 && !(isMiddle && m_isHollow))
                renderer.picture(*m_frame->texture(),
                    {x.area[column], y.area[row + 1], x.area[column + 1], y.area[row]}, place, stageTransform,
                    tint, Blend::Normal, isGray());
        }
}

} // namespace engine
