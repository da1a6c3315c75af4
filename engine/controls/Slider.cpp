/*
 * Turns a finger's place along a track into a value between two limits and draws the parts to
 * match. Touches pass through `valueAt` to `setValue`, which keeps the value in range, places the
 * thumb and reports. `thumbPosition` is the inverse of `valueAt`, so the thumb stays under the
 * finger.
 */
#include "controls/Slider.h"

namespace engine {

namespace {
constexpr float reach = 12; // a finger may miss the track by this much
}

Slider::Slider() { setAnchor({0.5f, 0.5f}); }

RefPtr<Slider> Slider::create(
    std::string_view track, std::string_view fill, std::string_view thumb, std::string_view pressedThumb)
{
    return createObject<Slider>(track, fill, thumb, pressedThumb);
}

bool Slider::init(
    std::string_view track, std::string_view fill, std::string_view thumb, std::string_view pressedThumb)
{
    m_track = NineSlice::create(track);
    m_fill = NineSlice::create(fill);
    m_thumb = Sprite::create(thumb);
    m_pressedThumb = Sprite::create(pressedThumb.empty() ? thumb : pressedThumb);
    if (!m_track || !m_fill || !m_thumb || !m_pressedThumb)
        return false;
    // Anchored at the left end, so that a change of width moves only the right end.
    for (Node* part : std::initializer_list<Node*>{m_track, m_fill})
        part->setAnchor({0, 0.5f});
    m_pressedThumb->setVisible(false);
    for (Node* part : std::initializer_list<Node*>{m_track, m_fill, m_thumb, m_pressedThumb})
        addChild(part);
    listenToFingers();
    // Last, because it lays out all the parts.
    setSize(m_track->size());
    return true;
}

void Slider::listenToFingers()
{
    auto listener = TouchListener::create();
    listener->began = [this](const Touch& touch) {
        const Vec2 point = touch.pointIn(*this);
        const float height = std::max(size().height, m_thumb->size().height) + 2 * reach;
        // Centred on the track: a height of 10 with a thumb of 40 gives an area of 64 that starts
        // at -27.
        const Rect area{{0, (size().height - height) / 2}, {size().width, height}};
        if (!isEnabled() || m_minimum >= m_maximum || !area.contains(point))
            return false;
        // A finger on the thumb takes it where it is; beside it, the thumb comes to the finger.
        m_grip = thumbPosition() - point.x;
        // For a thumb 40 wide at 100, a finger at 110 keeps a grip of -10 and nothing moves; a
        // finger at 150 is beside it, and the thumb jumps there.
        if (std::abs(m_grip) > m_thumb->size().width / 2)
            m_grip = 0;
        setPressed(true);
        setValue(valueAt(point.x + m_grip));
        return true;
    };
    listener->moved = [this](const Touch& touch) {
        if (isEnabled())
            setValue(valueAt(touch.pointIn(*this).x + m_grip));
    };
    listener->ended = [this](const Touch&) { setPressed(false); };
    listener->cancelled = listener->ended;
    listen(listener);
}

void Slider::setPressed(bool pressed)
{
    m_thumb->setVisible(!pressed);
    m_pressedThumb->setVisible(pressed);
}

void Slider::setRange(float minimum, float maximum)
{
    m_minimum = minimum;
    m_maximum = maximum;
    // Not `std::clamp`, which is undefined for crossed limits, and a scroll bar sets those for a
    // short list. From 100 to 0, a value of 50 becomes 100.
    const float kept = std::max(m_minimum, std::min(m_value, m_maximum));
    if (kept != m_value)
        setValue(kept);
    else
        placeThumb();
}

void Slider::setValue(float value)
{
    m_value = std::max(m_minimum, std::min(value, m_maximum)); // the minimum when the limits are crossed
    placeThumb();
    send(ControlEvent::ValueChanged);
}

void Slider::setSize(Size size)
{
    Control::setSize(size);
    placeThumb();
}

float Slider::thumbPosition() const
{
    // The thumb never hangs over the ends: on a track of 200 with a thumb of 40 its middle runs
    // from 20 to 180, and 5 out of 0 to 10 stands at 100.
    const float half = m_thumb->size().width / 2;
    const float fraction = m_minimum < m_maximum ? (m_value - m_minimum) / (m_maximum - m_minimum) : 0;
    return half + fraction * (size().width - 2 * half);
}

float Slider::valueAt(float x) const
{
    const float half = m_thumb->size().width / 2;
    const float way = size().width - 2 * half;
    // A finger past the ends gives a value outside the limits, which `setValue` pulls back. A
    // track no longer than the thumb would divide by zero or less.
    return way > 0 ? m_minimum + (x - half) / way * (m_maximum - m_minimum) : m_minimum;
}

void Slider::placeThumb()
{
    // The size can be set before `init` has made the parts.
    if (!m_thumb)
        return;
    const float middle = size().height / 2;
    const float x = thumbPosition();
    m_track->setPosition(0, middle);
    m_track->setSize({size().width, m_track->size().height});
    m_fill->setPosition(0, middle);
    m_fill->setSize({x, m_fill->size().height});
    m_thumb->setPosition(x, middle);
    m_pressedThumb->setPosition(x, middle);
}

} // namespace engine
