#pragma once

#include "LibZelkor/ObjectBase/LayoutBinder.h"
#include "LibZelkor/ObjectBase/LayoutTools.h"
#include "LibZelkor/ObjectBase/Screen.h"
#include "LibZelkor/ObjectBase/SpriteBase.h"
#include "layout/LayoutReader.h"
#include "layout/Timelines.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>

// Base of every screen, dialog and cell: a node tree read from a layout file, the class's own members and
// handlers in it, a guard against double clicks, and the way to the back key.
class LayoutLayer : public SpriteBase, public LayoutOwner, public LayoutTools {
public:
    static constexpr int layerTag = 5000;

    // The text of a label by its name, "" for one whose text stands in the layout. Set by the language table.
    inline static std::string (*captionOf)(std::string_view name) = nullptr;

    LayoutLayer();
    ~LayoutLayer() override;

    // The table of this class: one line for each member and handler of its layout. Labels that only show the
    // text of their name need none.
    virtual void bind(LayoutBinder&) { }
    LayoutBinder::Names boundNames();

    // --- Hooks of the screens
    void onCreated() { } // a class's own takes what its opener tells; members are bound
    virtual void onNodeLoaded() { } // members are bound, children complete
    virtual void onTimelineEnded(const std::string& name) { } // not while the layer is off the stage
    virtual void comeBack() { } // the views above the home screen have closed
    virtual void updateUI() { }
    virtual void show();
    virtual Node* travellingDice() { return nullptr; } // goes along when the next screen has one, too

    // --- Clicks
    // Whether a button handler may go on; blocks further clicks as `status` says.
    bool isTouchUpInside(Ref* sender, ControlEvent event, BNTStauts status = BNTStauts::Pause);
    bool isClick() const { return m_isClick; }
    void setIsClick(bool accept); // until it is said again: the pause after a press ends with it
    void setClickEnableDelay(float seconds); // accepts clicks again after that time
    void pauseClicks(float seconds); // until `endClickPause`, at most so long: an answer may never come
    void endClickPause(); // nothing once it is over: something else may hold clicks back by then

    // --- Closing
    using CloseCallback = Control::Handler;
    const CloseCallback& getCloseCallback() const { return m_closeCallback; }
    // What the back key runs when this is the top view; without one it just closes the view.
    void setCloseCallback(CloseCallback callback) { m_closeCallback = std::move(callback); }
    void closeWith(std::string_view handlerName) { setCloseCallback(findHandler(handlerName)); }
    // At destruction.
    void setLeaveCallback(std::function<void()> callback) { m_leaveCallback = std::move(callback); }
    // Accepts no further click; with `remove` the screen stack takes the layer away, which may destroy it.
    virtual void removeMyFromParent(bool remove);
    void returnHome(); // goes, and tells the home screen that it is seen again
    bool getIsBackKeyReleased() const { return m_isBackKeyReleased; }
    void setIsBackKeyReleased(bool released) { m_isBackKeyReleased = released; }
    bool getIsPopScene() const { return m_isPopScene; }
    void setIsPopScene(bool pop) { m_isPopScene = pop; }

    // --- Names and nodes
    // The layout's name, later that of the open view.
    const std::string& getClassName() const { return m_className; }
    void setClassName(std::string name) { m_className = std::move(name); }
    Node* getNodeFromMap(std::string_view name) const; // a bound member, or none
    bool getIsEnter() const { return m_isEnter; }

    // --- Timelines
    Timelines* timelines() const { return m_timelines; }
    void playTimeline(std::string_view name);
    const std::string& lastTimeline() const;

    void onEnter() override;
    void onExit() override;
    bool onKeyReleased(Key key) override;

protected:
    bool readLayout(const ScreenName& name); // false: the file is missing or broken
    Control::Handler findHandler(std::string_view name) override;
    void layoutLoaded() override;

private:
    friend class LayoutBinder;
    bool bindMember(std::string_view name, Node* node) override;
    std::function<void()> findCall(std::string_view name) override;
    void keepTimelines(RefPtr<Timelines> timelines) override { m_timelines = std::move(timelines); }

    std::map<std::string, RefPtr<Node>, std::less<>> m_nodeMap; // the first node under a name stays
    RefPtr<Node> m_standIns; // of members that the layout lacks
    RefPtr<Timelines> m_timelines;
    CloseCallback m_closeCallback;
    std::function<void()> m_leaveCallback;
    std::string m_className = "LayoutLayer";
    bool m_isClick = true;
    bool m_isLocked = false;
    bool m_isBackKeyReleased = false;
    bool m_isEnter = false;
    bool m_isPopScene = false;
};
