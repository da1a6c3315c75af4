/*
 * Lines pages up and moves the content that holds them until one page's centre meets the view's
 * middle. updatePagePositions() stores the centres, offsetOf() turns a centre into the content
 * position that shows it, and the index getters turn a position back into a page. Moves go through
 * moveTo(), which tells the indicator and the position handler. A finger moves the row by drag();
 * letGo() or a tap then starts the scroller, and updateFling() follows it until it ends and
 * onPageChanged is called.
 */
#include "LibZelkor/Util/UIControls/PageControl.h"

#include "stage/Stage.h"

static constexpr float dragStart = 20; // a finger that moves less taps
static constexpr int settling = 1000; // milliseconds

RefPtr<PageControl> PageControl::make(Size size)
{
    auto control = createObject<PageControl>();
    control->setViewSize(size);
    return control;
}

bool PageControl::init()
{
    if (!ScrollView::init())
        return false;
    setScrollable(false); // it has its own way
    const auto listener = TouchListener::create(TouchMode::Watch);
    listener->began = [this](const Touch& touch) {
        if (touch.finger != 0 || !letsTouchThrough(touch.point))
            return false;
        // Catching a moving row stops it without onPageChanged. If neither a drag nor a tap
        // follows, letGo() finds the scroller finished and brings in the nearest page.
        m_scroller.forceFinished(true);
        cancel("updateFling");
        m_isDragging = false;
        m_lastTouch = along(touch.pointIn(*this));
        return true;
    };
    listener->moved = [this](const Touch& touch) { drag(touch); };
    listener->ended = [this](const Touch& touch) { letGo(touch); };
    listener->cancelled = listener->ended;
    listen(listener);
    return true;
}

// --- Pages

void PageControl::addPageAt(RefPtr<Node> page, int index)
{
    if (index < 0 || index > int(m_pages.size()))
        return;
    page->setPlacedByCorner(false);
    page->setAnchor({0.5f, 0.5f});
    content()->addChild(page);
    m_pages.insert(m_pages.begin() + index, std::move(page));
    // The indicator must hear of the page before updatePagePositions() reports a current index to
    // it.
    if (m_indicator)
        m_indicator->onPageAdded(index);
    updatePagePositions();
}

void PageControl::removePage(Node* page)
{
    const auto found = std::ranges::find(m_pages, page, &RefPtr<Node>::get);
    if (found == m_pages.end())
        return;
    // Keeps the page alive for the indicator after the list and the content have let go of it.
    const RefPtr<Node> removed = *found;
    const int index = int(found - m_pages.begin());
    m_pages.erase(found);
    content()->removeChild(removed);
    if (m_indicator)
        m_indicator->onPageRemoved(removed, index);
    updatePagePositions();
}

void PageControl::removeAllPages()
{
    m_pages.clear();
    content()->removeAllChildren();
    if (m_indicator)
        m_indicator->onAllPagesRemoved();
    updatePagePositions();
}

Node* PageControl::getPageByIndex(int index) const
{
    return index >= 0 && index < int(m_pages.size()) ? m_pages[std::size_t(index)].get() : nullptr;
}

void PageControl::setPageSpacing(float spacing)
{
    m_spacing = spacing;
    updatePagePositions();
}

void PageControl::setVertical(bool vertical)
{
    // Read before the axis changes, since position() then looks at the other coordinate.
    const int middle = getBestIndex();
    m_isVertical = vertical;
    updatePagePositions();
    setInitialPage(middle);
}

void PageControl::setPageIndicator(RefPtr<PageIndicator> indicator)
{
    constexpr int tag = 10000;
    if (indicator == m_indicator)
        return;
    if (m_indicator)
        removeChild(m_indicator);
    m_indicator = std::move(indicator);
    if (!m_indicator)
        return;
    addChild(m_indicator, 0, tag);
    m_indicator->resetPages(int(m_pages.size()), getBestIndex());
}

// --- Where they stand

// The first and the last page can stand in the middle: half the view is free beside them.
void PageControl::updatePagePositions()
{
    const Size view = viewSize();
    m_centers.clear();
    float edge = 0;
    for (const auto& page : m_pages) {
        const float half = along(page->size()) / 2;
        // In a view 100 wide, pages 60 wide with a spacing of 10 get the centres 50, 120 and 190,
        // and the content is 190 + 50 = 240 long.
        edge = m_centers.empty() ? along(view) / 2 : edge + half;
        m_centers.push_back(edge);
        page->setPosition(m_isVertical ? Vec2{view.width / 2, edge} : Vec2{edge, view.height / 2});
        edge += half + m_spacing;
    }
    const float length = along(view) / 2 + (m_centers.empty() ? along(view) / 2 : m_centers.back());
    content()->setSize(m_isVertical ? Size{view.width, length} : Size{length, view.height});
    moveTo(position());
}

float PageControl::offsetOf(int index) const
{
    if (m_centers.empty())
        return 0;
    // Centres 50, 120 and 190 in a view of 100 give the positions 0, -70 and -140. An index
    // outside the list is clamped to an end page, which getBestIndex() and scrollTo() count on.
    return along(viewSize()) / 2 - m_centers[std::size_t(std::clamp(index, 0, int(m_centers.size()) - 1))];
}

int PageControl::getLeftIndex() const
{
    const float middle = along(viewSize()) / 2 - position();
    // A page exactly in the middle isn't before it: at position -70 the middle is at 120, the
    // second centre, so the answer is 0.
    return int(std::ranges::lower_bound(m_centers, middle) - m_centers.begin()) - 1;
}

int PageControl::getBestIndex() const
{
    const int left = getLeftIndex();
    const auto way = [this](int index) { return std::abs(offsetOf(index) - position()); };
    // Beyond either end both distances are equal, so left + 1 wins and is limited to the list.
    // Without pages the answer is 0.
    return std::max(std::min(way(left) < way(left + 1) ? left : left + 1, int(m_pages.size()) - 1), 0);
}

void PageControl::moveTo(float position)
{
    content()->setPosition(m_isVertical ? Vec2{0, position} : Vec2{position, 0});
    if (m_indicator && !m_pages.empty())
        m_indicator->setCurrentPage(getBestIndex());
    // Copied, so that a handler that replaces itself isn't destroyed while it runs. A page before
    // the middle gets a negative distance.
    if (const auto handler = onPagePositionChanged)
        for (std::size_t i = 0; i < m_pages.size(); ++i)
            handler(m_pages[i], position - offsetOf(int(i)));
}

void PageControl::setInitialPage(int index)
{
    if (getPageByIndex(index))
        moveTo(offsetOf(index));
}

void PageControl::gotoPage(int index, bool animated, float seconds)
{
    if (animated)
        return scrollTo(index, int(seconds * 1000));
    // With the scroller finished, updateFling() calls onPageChanged at once, even when the index
    // was out of range and nothing moved.
    m_scroller.forceFinished(true);
    setInitialPage(index);
    updateFling();
}

void PageControl::scrollTo(int index, int milliseconds)
{
    m_scroller.startScroll(offset(),
        m_isVertical ? Vec2{0, offsetOf(index) - position()} : Vec2{offsetOf(index) - position(), 0},
        milliseconds);
    every("updateFling", 0, [this](float) { updateFling(); });
}

void PageControl::updateFling()
{
    if (m_scroller.computeScrollOffset())
        return moveTo(along(m_scroller.getCurr()));
    // Cancelled before the handler is called, as that may start a new scroll which has to keep
    // running.
    cancel("updateFling");
    if (const auto handler = onPageChanged)
        handler(getBestIndex());
}

// --- Fingers

void PageControl::drag(const Touch& touch)
{
    const float finger = along(touch.pointIn(*this));
    const float way = finger - std::exchange(m_lastTouch, finger);
    if (!m_isDragging && std::abs(along(touch.point - touch.start)) >= dragStart) {
        m_isDragging = true;
        Stage::get().takeTouch(touch.finger, this); // from a button on the page
    }
    // With positions from 0 to -140 and a view of 100, the row can be pulled from 50 to -190,
    // without inertia only between the end pages.
    const float beyond = m_inertia ? along(viewSize()) / 2 : 0;
    moveTo(std::clamp(position() + way, offsetOf(int(m_pages.size()) - 1) - beyond, offsetOf(0) + beyond));
}

void PageControl::letGo(const Touch& touch)
{
    if (m_isDragging) {
        // A drag from position 0 to -30 puts the middle at 80, between the centres 50 and 120. The
        // page before it is 0, so page 1 comes, though page 0 is still nearer.
        scrollTo(along(touch.point) < along(touch.start) ? getLeftIndex() + 1 : getLeftIndex(), settling);
        if (const auto handler = onPageStartChanged)
            handler();
    } else if (m_scroller.isFinished() && position() != offsetOf(getBestIndex())) {
        // A short move or a caught scroll can leave the row between pages. A scroll begun by
        // tapped() is still running and doesn't get here.
        scrollTo(getBestIndex(), settling);
    }
}

// Heard before the finger lets go, and not by a page's button.
void PageControl::tapped(const Touch& touch)
{
    constexpr float nearlyInTheMiddle = 10;
    const Vec2 point = touch.pointIn(*content());
    const auto page =
        std::ranges::find_if(m_pages, [&](const auto& each) { return each->boundingBox().contains(point); });
    if (m_isDragging || page == m_pages.end())
        return;
    const int index = int(page - m_pages.begin());
    // The page next to the middle is only clicked when it is less than 10 units away; otherwise
    // the tap just brings it in.
    if (index != getBestIndex() || std::abs(offsetOf(index) - position()) >= nearlyInTheMiddle)
        scrollTo(index, settling);
    else if (const auto handler = onPageClicked)
        handler(index);
}
