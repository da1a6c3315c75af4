#pragma once

#include "LibZelkor/ObjectBase/LayoutBinder.h"
#include "layout/LayoutReader.h"
#include "stage/Layer.h"

#include <map>

// A small base for layers that are read from a layout and stand outside the stack of views: it keeps the
// named nodes and the timelines, and guards buttons against double clicks.
class LayoutBase : public Layer, public LayoutOwner {
public:
    ~LayoutBase() override; // runs the close callback
    void setCloseCallback(std::function<void()> callback) { m_closeCallback = std::move(callback); }

    // --- Clicks
    // Whether a button handler may go on. `Pause` and `Lock` accept the next click after 0.2 s.
    bool isTouchUpInside(Ref* sender, ControlEvent event, BNTStauts status = BNTStauts::Pause);
    virtual void beforeLeaving(); // accepts no further click
    bool isClick() const { return m_isClick; } // busy with one, for those who ask
    void setIsClick(bool isBusy) { m_isClick = isBusy; }
    void setClickEnableDelay(float seconds); // until then busy

    // --- Touches on its own ground, not on its buttons; heard once the listener is there.
    void addTouchEventListener();
    void setSwallow(bool swallow);
    virtual bool onTouchBegan(const Touch&) { return true; }
    virtual void onTouchMoved(const Touch&) { }
    virtual void onTouchEnded(const Touch&) { }

    Node* getNodeFromMap(std::string_view name) const; // none when the layout has no such node
    Timelines* getTimelineManager() const { return m_timelines; }

    // Every such layer says itself what happens when it comes and goes, and calls these.
    void onEnter() override = 0;
    void onExit() override = 0;

protected:
    bool bindMember(std::string_view name, Node* node) override;
    void keepTimelines(RefPtr<Timelines> timelines) override { m_timelines = std::move(timelines); }

private:
    std::map<std::string, RefPtr<Node>, std::less<>> m_nodeMap; // the last node under a name stays
    RefPtr<Timelines> m_timelines;
    RefPtr<TouchListener> m_touchListener;
    std::function<void()> m_closeCallback;
    bool m_isButtonEnabled = true;
    bool m_isClick = false;
};
