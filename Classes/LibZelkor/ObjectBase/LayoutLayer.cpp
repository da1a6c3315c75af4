/*
 * Runs the class's bind table anew for each question: for named nodes and handlers while the
 * layout is read, then to fill the gaps. Clicks pass two flags: a pause closes m_isClick for a
 * while, and m_isLocked holds from a locking press or a removal until the layer next enters or
 * leaves the stage. Closing goes through the stack of views where there is one.
 */
#include "LibZelkor/ObjectBase/LayoutLayer.h"

#include "LibZelkor/Factory/ClassFactory.h"
#include "LibZelkor/Interface/SceneInterface.h"
#include "LibZelkor/Util/UIUtil.h"
#include "base/Log.h"
#include "stage/Timers.h"
#include "text/Label.h"

namespace {
constexpr float clickPause = 0.2f;
constexpr const char* acceptClicks = "acceptClicks";
} // namespace

LayoutLayer::LayoutLayer() { setTag(layerTag); }

LayoutLayer::~LayoutLayer()
{
    if (m_leaveCallback)
        m_leaveCallback();
}

bool LayoutLayer::readLayout(const ScreenName& name)
{
    // Set before reading, because bindMember names the class in its fault messages.
    m_className = name.view;
    return bool(layout::read(name.layout, {}, this));
}

bool LayoutLayer::bindMember(std::string_view name, Node* node)
{
    const bool coversScreen = name.find("FitMark1_") != name.npos;
    const bool fitsScreen = !coversScreen && name.find("FitMark2_") != name.npos;
    if (coversScreen || fitsScreen) {
        UIUtil::nodeScaleAdjust(node, fitsScreen);
        return true;
    }
    auto* label = dynamic_cast<Label*>(node);
    const std::string text = label && captionOf ? captionOf(name) : std::string();
    if (!text.empty())
        label->setText(text);

    LayoutBinder question(*this, LayoutBinder::Question::Member, name, node, nullptr);
    bind(question);
    if (question.m_misfit)
        logFault(m_className + ": the layout's '" + std::string(name) + "' is a node of another kind");
    // True means that the node is accounted for. A label that got its caption needs no member, and
    // a borrowed layout may hold names this class does not know.
    if (!question.m_found || question.m_misfit)
        return !text.empty() || question.m_isBorrowed;
    m_nodeMap.try_emplace(std::string(name), node);
    if (question.m_group)
        ClassFactory::getInstance()->registObjectName(question.m_group, std::string(name), node);
    return true;
}

Control::Handler LayoutLayer::findHandler(std::string_view name)
{
    LayoutBinder question(*this, LayoutBinder::Question::Handler, name, nullptr, nullptr);
    bind(question);
    if (!question.m_handler && question.m_isBorrowed)
        return [](Ref*, ControlEvent) {};
    return std::move(question.m_handler);
}

std::function<void()> LayoutLayer::findCall(std::string_view name)
{
    auto handler = findHandler(name);
    if (!handler)
        return {};
    // There is no button here, so a handler that asks for its sender gets null. The event is the
    // one that the click guard accepts.
    return [handler = std::move(handler)] { handler(nullptr, ControlEvent::TouchUpInside); };
}

void LayoutLayer::layoutLoaded()
{
    LayoutBinder question(*this, LayoutBinder::Question::Gaps, {}, nullptr, nullptr);
    // Gaps are filled before onNodeLoaded, so a screen can use its members there without asking,
    // unless its table allows gaps.
    bind(question);
    onNodeLoaded();
}

LayoutBinder::Names LayoutLayer::boundNames()
{
    LayoutBinder::Names names;
    LayoutBinder question(*this, LayoutBinder::Question::List, {}, nullptr, &names);
    bind(question);
    return names;
}

void LayoutLayer::show()
{
    updateUI();
    setVisible(true);
}

bool LayoutLayer::isTouchUpInside(Ref* sender, ControlEvent event, BNTStauts status)
{
    if (event != ControlEvent::TouchUpInside || !m_isClick || m_isLocked) {
        if (!sender) // the back key came too early: the next one counts
            m_isBackKeyReleased = false;
        return false;
    }
    if (status == BNTStauts::Lock) {
        m_isClick = false;
        // The second flag makes the lock hold: setIsClick(true) or a timer that runs out reopens
        // only m_isClick.
        m_isLocked = true;
    } else if (status == BNTStauts::Pause || status == BNTStauts::PauseScreen) {
        pauseClicks(clickPause);
    }
    return true;
}

void LayoutLayer::setIsClick(bool accept)
{
    // A pause still running would otherwise overrule the new setting when its timer ends.
    cancel(acceptClicks);
    m_isClick = accept;
}

void LayoutLayer::setClickEnableDelay(float seconds)
{
    once(acceptClicks, seconds, [this] { m_isClick = true; });
}

void LayoutLayer::pauseClicks(float seconds)
{
    // This order matters: setIsClick cancels the timer that the next line starts.
    setIsClick(false);
    setClickEnableDelay(seconds);
}

void LayoutLayer::endClickPause()
{
    // With no timer pending, m_isClick was set by something else and is left alone.
    if (timers::isPending(this, acceptClicks))
        setIsClick(true);
}

void LayoutLayer::removeMyFromParent(bool remove)
{
    // Both flags close before the layer goes, so a second press in the meantime cannot close it
    // twice.
    m_isClick = false;
    m_isLocked = true;
    if (!remove)
        return;
    if (auto* stack = SceneInterface::getDelegate())
        stack->removeCurrentView(this, false);
    else
        removeFromParent();
}

void LayoutLayer::returnHome()
{
    removeMyFromParent(false);
    if (auto* stack = SceneInterface::getDelegate())
        stack->removeCurrentView(this, true);
}

Node* LayoutLayer::getNodeFromMap(std::string_view name) const
{
    auto found = m_nodeMap.find(name);
    return found == m_nodeMap.end() ? nullptr : found->second.get();
}

void LayoutLayer::playTimeline(std::string_view name)
{
    if (m_timelines)
        m_timelines->play(name);
}

const std::string& LayoutLayer::lastTimeline() const
{
    // The result is a reference, so the empty name must outlive the call.
    static const std::string none;
    return m_timelines ? m_timelines->lastEnded() : none;
}

void LayoutLayer::onEnter()
{
    SpriteBase::onEnter();
    m_isLocked = false;
    m_isEnter = true;
    // The callback holds a bare this; onExit takes it away again.
    if (m_timelines)
        m_timelines->onEnd([this](const std::string& name) { onTimelineEnded(name); });
}

void LayoutLayer::onExit()
{
    SpriteBase::onExit();
    // Without this a pause cut short would leave m_isClick false at the next entry.
    endClickPause(); // its timer ends here
    m_isEnter = false;
    m_isLocked = false;
    if (m_timelines)
        m_timelines->onEnd({});
}

bool LayoutLayer::onKeyReleased(Key key)
{
    if (key != Key::Back)
        return false;
    if (auto* stack = SceneInterface::getDelegate(); stack && stack->isHaveViewData())
        stack->removeCurrentView(nullptr, false);
    // The back key counts as handled even when the stack has no view to close.
    return true;
}
