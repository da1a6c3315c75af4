/*
 * Holds back clicks for a while after a press and passes touches on to the derived layer. Two
 * flags are kept apart: m_isButtonEnabled is what isTouchUpInside checks, while m_isClick is only
 * reported to those who ask.
 */
#include "LibZelkor/ObjectBase/LayoutBase.h"

LayoutBase::~LayoutBase()
{
    if (m_closeCallback)
        m_closeCallback();
}

void LayoutBase::onEnter() { Layer::onEnter(); }
void LayoutBase::onExit() { Layer::onExit(); }

bool LayoutBase::isTouchUpInside(Ref*, ControlEvent event, BNTStauts status)
{
    constexpr float pause = 0.2f;
    if (event != ControlEvent::TouchUpInside || !m_isButtonEnabled)
        return false;
    m_isButtonEnabled = status != BNTStauts::Pause && status != BNTStauts::Lock;
    if (!m_isButtonEnabled)
        once("acceptClicks", pause, [this] { m_isButtonEnabled = true; });
    return true;
}

void LayoutBase::beforeLeaving()
{
    m_isClick = true;
    m_isButtonEnabled = false;
}

void LayoutBase::setClickEnableDelay(float seconds)
{
    // This only clears the flag later; the caller marks the layer busy with setIsClick.
    once("isClick", seconds, [this] { m_isClick = false; });
}

void LayoutBase::addTouchEventListener()
{
    m_touchListener = TouchListener::create(TouchMode::Swallow);
    m_touchListener->began = [this](const Touch& touch) { return onTouchBegan(touch); };
    m_touchListener->moved = [this](const Touch& touch) { onTouchMoved(touch); };
    m_touchListener->ended = [this](const Touch& touch) { onTouchEnded(touch); };
    // Old listeners go first, so a second call replaces the listener and no touch is heard twice.
    removeListeners();
    listen(m_touchListener);
}

void LayoutBase::setSwallow(bool swallow)
{
    // Before addTouchEventListener there is nothing to set, and the listener made there starts out
    // swallowing.
    if (m_touchListener)
        m_touchListener->mode = swallow ? TouchMode::Swallow : TouchMode::Pass;
}

Node* LayoutBase::getNodeFromMap(std::string_view name) const
{
    const auto found = m_nodeMap.find(name);
    return found == m_nodeMap.end() ? nullptr : found->second.get();
}

bool LayoutBase::bindMember(std::string_view name, Node* node)
{
    m_nodeMap.insert_or_assign(std::string(name), node);
    return true;
}
