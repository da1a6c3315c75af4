/*
 * Moves a content node inside a clipped window by finger, wheel or code. A watching listener feeds
 * `drag`, which past a small distance takes the finger over and starts `glide`; that measures the
 * speed while the finger is down, then lets the content coast or return from beyond its end. The
 * wheel adds to a distance that `roll` works off frame by frame. These and `setOffset` pass
 * through `moveContent`, which reports by `scrolled`, while `setViewSize` and `onExit` place the
 * content without a report.
 */
#include "controls/ScrollView.h"

#include "controls/Clip.h"
#include "draw/Renderer.h"
#include "stage/Stage.h"

namespace engine {

namespace {
constexpr float dragStart = 10; // a finger that moves less presses what lies below it
constexpr float friction = 3.5f; // part of the speed lost in a second, as an exponent
constexpr float pullBack = 12; // the same for the way back from beyond the end
constexpr float slowest = 20; // units a second; below that the content stands
constexpr float wheelPull = 15; // how fast the content follows the wheel, as an exponent

// One axis of an offset: content that is shorter than the view stands at its start.
float axisInRange(float offset, float view, float content, bool shortAtFarEnd)
{
    // A view of 300 on a content of 500 allows -200 to 0. With a content of 200 it is 100: the
    // vertical axis stands there, at the top, the horizontal one at 0.
    const float lowest = view - content;
    if (lowest >= 0)
        return shortAtFarEnd ? lowest : 0;
    return std::clamp(offset, lowest, 0.0f);
}
} // namespace

ScrollView::ScrollView() { setPlacedByCorner(true); }

RefPtr<ScrollView> ScrollView::create(Size view, RefPtr<Node> content)
{
    auto scrollView = createObject<ScrollView>();
    if (!scrollView)
        return {};
    if (content) {
        // `init` has already added a content of its own, which must go. The new one has to be in
        // place before `setViewSize` reads its size.
        scrollView->removeChild(scrollView->m_content);
        scrollView->m_content = content;
        content->setPlacedByCorner(true);
        scrollView->addChild(content);
    }
    scrollView->setViewSize(view);
    return scrollView;
}

bool ScrollView::init()
{
    if (!Layer::init())
        return false;
    m_content = Node::create();
    m_content->setPlacedByCorner(true);
    addChild(m_content);
    listenToFingers();
    return true;
}

void ScrollView::setViewSize(Size view)
{
    // Keeps the distance from the top. With a content of 500, a view of 300 and an offset of -150
    // it is 50; when the view grows to 400 the top moves to -100 and the offset to -50.
    const float fromTop = offset().y - topOffset().y;
    setSize(view);
    m_content->setPosition(inRange({offset().x, topOffset().y + fromTop}));
}

Size ScrollView::contentSize() const { return m_content->size(); }

void ScrollView::setContentSize(Size size)
{
    const float fromTop = offset().y - topOffset().y;
    m_content->setSize(size);
    setOffset({offset().x, topOffset().y + fromTop});
}

void ScrollView::addToContent(RefPtr<Node> child, int z) { m_content->addChild(child, z); }

// --- Offset

Vec2 ScrollView::offset() const { return m_content->position(); }

Vec2 ScrollView::topOffset() const { return {0, viewSize().height - contentSize().height}; }

Vec2 ScrollView::inRange(Vec2 offset) const
{
    return {axisInRange(offset.x, viewSize().width, contentSize().width, false),
        axisInRange(offset.y, viewSize().height, contentSize().height, true)};
}

void ScrollView::setOffset(Vec2 offset)
{
    // Ends coasting and wheel motion, which would otherwise carry the content on from the new
    // place.
    m_speed = m_wheelWay = {};
    moveContent(inRange(offset));
}

void ScrollView::moveContent(Vec2 offset)
{
    m_content->setPosition(offset);
    scrolled();
}

void ScrollView::scrolled()
{
    // The handler may let go of the last other reference to the view.
    RefPtr<ScrollView> self(this);
    if (const auto handler = onScrolled) // a copy: the handler may replace itself
        handler(this);
}

// --- Fingers

void ScrollView::listenToFingers()
{
    // Hears also what a button inside has claimed, to take a drag away from it.
    auto watch = TouchListener::create(TouchMode::Watch);
    watch->began = [this](const Touch& touch) {
        // One finger at a time: a second one is refused while the first is held.
        if (m_held || !letsTouchThrough(touch.point))
            return false;
        m_held = true;
        m_dragging = false;
        // Putting a finger down stops a content that is still moving.
        m_speed = m_wheelWay = {};
        return true;
    };
    watch->moved = [this](const Touch& touch) { drag(touch); };
    // `m_dragging` stays set here, since `glide` clears it when the content stands. The listener
    // below can therefore still tell a drag from a tap, whichever of the two hears the end first.
    watch->ended = [this](const Touch&) { m_held = false; };
    watch->cancelled = watch->ended;
    listen(watch);

    // What lies below a list is not pressed through it.
    auto ground = TouchListener::create(TouchMode::Swallow);
    ground->began = [this](const Touch& touch) { return letsTouchThrough(touch.point); };
    ground->ended = [this](const Touch& touch) {
        if (!m_dragging && letsTouchThrough(touch.point))
            tapped(touch);
    };
    listen(ground);
}

Vec2 ScrollView::alongDirection(Vec2 way) const
{
    return {m_direction == Direction::Vertical ? 0 : way.x, m_direction == Direction::Horizontal ? 0 : way.y};
}

bool ScrollView::canScroll() const
{
    const Vec2 room{contentSize().width - viewSize().width, contentSize().height - viewSize().height};
    return m_scrollable && alongDirection({std::max(room.x, 0.0f), std::max(room.y, 0.0f)}) != Vec2{};
}

void ScrollView::drag(const Touch& touch)
{
    const Vec2 finger = touch.pointIn(*this);
    if (!m_dragging) {
        // Only the way along the scroll direction counts, so a sideways swipe over a vertical list
        // starts no drag.
        if (!canScroll() || alongDirection(touch.point - touch.start).length() < dragStart)
            return;
        m_dragging = true;
        // Taken when the drag starts, not when the finger came down, so the content doesn't jump
        // by the distance already covered.
        m_grip = offset() - finger;
        m_lastOffset = offset();
        Stage::get().takeTouch(touch.finger, this);
        every("glide", 0, [this](float seconds) { glide(seconds); });
    }
    const Vec2 wanted = offset() + alongDirection(finger + m_grip - offset());
    const Vec2 kept = inRange(wanted);
    // Beyond the end the content goes half as far as the finger: 40 too far shows as 20.
    moveContent(m_bounce ? kept + (wanted - kept) * 0.5f : kept);
}

// Every frame from the first drag until the content stands.
void ScrollView::glide(float seconds)
{
    if (seconds <= 0)
        return;
    if (m_held) {
        const Vec2 speed = (offset() - m_lastOffset) * (1 / seconds);
        // Averaging evens out jerky frames. Under a finger that rests, the speed halves each
        // frame, from 800 to 400 to 200, so a late release throws nothing.
        m_speed = m_speed * 0.5f + speed * 0.5f;
        m_lastOffset = offset();
        return;
    }
    const Vec2 kept = inRange(offset());
    const Vec2 beyond = offset() - kept;
    // Both must be small: a fast content may just be passing the end, and a slow one may still be
    // on its way back.
    if (beyond.length() < 0.5f && m_speed.length() < slowest) {
        cancel("glide");
        m_speed = {};
        m_dragging = false;
        if (beyond != Vec2{})
            moveContent(kept);
        return;
    }
    // The exponent makes the loss independent of the frame rate. With the friction of 3.5 a speed
    // of 1000 falls to about 30 in a second.
    m_speed = m_speed * std::exp(-(beyond == Vec2{} ? friction : pullBack) * seconds);
    const Vec2 next = offset() - beyond * (1 - std::exp(-pullBack * seconds)) + m_speed * seconds;
    moveContent(m_bounce ? next : inRange(next));
}

// --- The wheel

void ScrollView::turnWheel(Vec2 pointOnStage, Vec2 way)
{
    // Climbs from the topmost node to the nearest list with something to scroll, so an inner list
    // that fits its view leaves the wheel to an outer one.
    for (Node* node = Stage::get().nodeAt(pointOnStage); node; node = node->parent())
        if (auto* list = dynamic_cast<ScrollView*>(node); list && list->canScroll())
            return list->roll(way);
}

void ScrollView::roll(Vec2 way)
{
    if (m_direction == Direction::Horizontal && way.x == 0)
        way.x = -way.y; // most wheels turn only one way
    m_speed = {};
    // Added to what is left, so quick turns add up.
    m_wheelWay = m_wheelWay + alongDirection(way);
    every("roll", 0, [this](float seconds) {
        // Takes a share of the rest: at 60 frames a second about 22 of 100 units go in the first
        // frame, then less and less.
        const Vec2 step = m_wheelWay * (1 - std::exp(-wheelPull * seconds));
        m_wheelWay = m_wheelWay - step;
        if (m_wheelWay.length() < 0.5f)
            cancel("roll");
        moveContent(inRange(offset() + step));
    });
}

void ScrollView::onExit()
{
    m_held = false;
    m_dragging = false;
    m_speed = m_wheelWay = {};
    cancel("glide");
    cancel("roll");
    // The timers are gone, so a content caught beyond its end has to be put back at once.
    m_content->setPosition(inRange(offset()));
    Layer::onExit();
}

// --- Clipping

bool ScrollView::letsTouchThrough(Vec2 pointOnStage) const
{
    // Says whether the point lies in the window; both listeners of the view use it to refuse
    // touches on content that is clipped away.
    return Rect{{}, viewSize()}.contains(fromStage(pointOnStage));
}

void ScrollView::visit(Renderer& renderer, const Transform& parentTransform, float opacity)
{
    if (!isVisible())
        return;
    renderer.pushClip(boundsOnStage(parentTransform * transform(), viewSize()));
    Layer::visit(renderer, parentTransform, opacity);
    renderer.popClip();
}

} // namespace engine
