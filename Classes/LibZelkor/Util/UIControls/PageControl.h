#pragma once

#include "LibZelkor/Util/UIControls/Scroller.h"
#include "controls/ScrollView.h"

// Shows where the pages are; looks as it likes.
class PageIndicator : public Node {
public:
    virtual void resetPages(int count, int current) = 0; // it has come to these pages
    virtual void onPageAdded(int /*index*/) { }
    virtual void onPageRemoved(Node* /*page*/, int /*index*/) { }
    virtual void onAllPagesRemoved() { }
    virtual void setCurrentPage(int index) = 0; // the one next to the middle
};

// Pages in a row, one of them in the middle. A finger drags them; then the next one in its direction takes
// the middle, however fast it was. A tap on a page at the side brings that one.
class PageControl : public ScrollView {
public:
    static RefPtr<PageControl> make(Size size);
    bool init() override;

    std::function<void(int index)> onPageClicked; // the one in the middle
    std::function<void()> onPageStartChanged; // the finger has let them go
    std::function<void(int index)> onPageChanged; // it stands in the middle
    std::function<void(Node* page, float offset)> onPagePositionChanged; // each one's way from the middle

    void addPage(RefPtr<Node> page) { addPageAt(std::move(page), int(m_pages.size())); }
    void addPageAt(RefPtr<Node> page, int index);
    void removePage(Node* page);
    void removePageAt(int index) { removePage(getPageByIndex(index)); }
    void removeAllPages();
    Node* getPageByIndex(int index) const; // none outside the list

    int getBestIndex() const; // of the page next to the middle
    void setInitialPage(int index); // jumps there
    void gotoPage(int index, bool animated, float seconds = 1);

    void setPageSpacing(float spacing);
    void setVertical(bool vertical); // a column that begins at the bottom
    void setInertia(bool inertia) { m_inertia = inertia; } // may be pulled beyond the ends
    void setPageIndicator(RefPtr<PageIndicator> indicator);

protected:
    void tapped(const Touch& touch) override;

private:
    float along(Vec2 vector) const { return m_isVertical ? vector.y : vector.x; }
    float along(Size size) const { return m_isVertical ? size.height : size.width; }
    float position() const { return along(offset()); }
    float offsetOf(int index) const; // the position that brings the page to the middle
    int getLeftIndex() const; // the last page before the middle, or -1
    void updatePagePositions();
    void moveTo(float position);
    void scrollTo(int index, int milliseconds);
    void updateFling();
    void drag(const Touch& touch);
    void letGo(const Touch& touch);

    std::vector<RefPtr<Node>> m_pages;
    std::vector<float> m_centers; // in the content
    RefPtr<PageIndicator> m_indicator;
    Scroller m_scroller;
    float m_spacing = 0;
    float m_lastTouch = 0;
    bool m_isDragging = false;
    bool m_isVertical = false;
    bool m_inertia = true;
};
