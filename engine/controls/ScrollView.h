#pragma once

#include "stage/Layer.h"

#include <functional>

namespace engine {

// A window on a larger content that a finger moves. Content is placed by its corner; offset 0 shows its
// bottom, view height - content height its top. Content shorter than the view stands at the top.
class ScrollView : public Layer {
public:
    enum class Direction { Vertical, Horizontal, Both };

    ScrollView();
    static RefPtr<ScrollView> create(Size view, RefPtr<Node> content = {});

    Size viewSize() const { return size(); }
    void setViewSize(Size view);
    Node* content() const { return m_content; }
    Size contentSize() const;
    virtual void setContentSize(Size size);
    void setDirection(Direction direction) { m_direction = direction; }
    void setBounce(bool bounce) { m_bounce = bounce; }
    void setScrollable(bool scrollable) { m_scrollable = scrollable; }
    bool isScrolling() const { return m_dragging; }

    Vec2 offset() const;
    void setOffset(Vec2 offset); // kept in range, never animated; reports also an unchanged one
    Vec2 topOffset() const;
    void scrollToTop() { setOffset(topOffset()); }
    void scrollToBottom() { setOffset({0, 0}); }
    // The list at that point of the stage, unless something lies upon it, moves its content that way.
    static void turnWheel(Vec2 pointOnStage, Vec2 way);
    void addToContent(RefPtr<Node> child, int z = 0);

    std::function<void(ScrollView*)> onScrolled; // at once on every change, by finger or by code

    void visit(Renderer&, const Transform& parentTransform, float opacity) override;
    bool letsTouchThrough(Vec2 pointOnStage) const override;
    void onExit() override;

    bool init() override;

protected:
    virtual void scrolled(); // tables fill in their cells
    virtual void tapped(const Touch&) { } // a touch that neither scrolled nor met a control

private:
    void listenToFingers();
    bool canScroll() const;
    void drag(const Touch& touch);
    void roll(Vec2 way);
    void moveContent(Vec2 offset);
    Vec2 inRange(Vec2 offset) const;
    Vec2 alongDirection(Vec2 way) const;
    void glide(float seconds);

    RefPtr<Node> m_content;
    Direction m_direction = Direction::Vertical;
    Vec2 m_speed;
    Vec2 m_wheelWay; // that the content has not gone yet
    Vec2 m_lastOffset; // a frame ago
    Vec2 m_grip; // from the finger to the content's corner
    bool m_bounce = true;
    bool m_scrollable = true;
    bool m_held = false; // a finger is down
    bool m_dragging = false;
};

} // namespace engine
