/*
 * Decides which listeners hear a finger. A new touch is offered from the topmost node down, and
 * those whose `began` returns true are stored as claims under the finger's number; moves, ends and
 * cancellations then go to these claims alone. Handlers may remove nodes, take touches away or end
 * the finger, so the methods work on copies, or take entries out of the shared map before calling
 * anyone, and look up again what they need afterwards.
 */
#include "stage/TouchBoard.h"

namespace engine {

RefPtr<TouchListener> TouchListener::create(TouchMode mode)
{
    auto listener = makeRef<TouchListener>();
    listener->mode = mode;
    return listener;
}

Vec2 Touch::pointIn(const Node& node) const { return node.fromStage(point); }

TouchBoard& TouchBoard::get()
{
    static auto* board = new TouchBoard;
    return *board;
}

bool TouchBoard::canHear(const Node& node, const TouchListener& listener, Vec2 point)
{
    // The listener has to be still attached, since an earlier handler may have removed it. Every
    // ancestor is asked too, so one that does not let the point through silences all that is
    // inside it.
    const auto& listeners = node.listeners();
    if (!listener.enabled || !node.isShown()
        || std::find(listeners.begin(), listeners.end(), &listener) == listeners.end())
        return false;
    for (const Node* list = node.parent(); list; list = list->parent())
        if (!list->letsTouchThrough(point))
            return false;
    return true;
}

// A copy of the handler: it may replace itself, or end its node.
void TouchBoard::tell(const Claim& claim, Handler handler, const Touch& touch)
{
    // Holds the node until its handler has returned; a node that is already gone is told nothing.
    const RefPtr<Node> keep = claim.node.lock();
    if (const auto call = (*claim.listener).*handler; keep && call)
        call(touch);
}

void TouchBoard::began(const std::vector<Node*>& shown, int number, Vec2 point)
{
    // If the number is still in use, its old claims are cancelled before the new touch starts.
    cancelled(number);
    // Collected before the first call, because handlers may change the nodes or their listeners.
    std::vector<Claim> asked;
    for (auto node = shown.rbegin(); node != shown.rend(); ++node)
        for (const auto& listener : (*node)->listeners())
            asked.push_back({*node, listener});

    const Touch touch{number, point, point};
    m_fingers[number].touch = touch;
    RefPtr<Node> swallowedBy;
    for (const Claim& claim : asked) {
        const RefPtr<Node> node = claim.node.lock();
        if (!node || !claim.listener->began || !canHear(*node, *claim.listener, point))
            continue;
        // When a button inside a list swallows the touch, the list still hears it if it watches,
        // as the button lies inside it. A watcher elsewhere or a passing listener below does not.
        if (swallowedBy && (claim.listener->mode != TouchMode::Watch || !swallowedBy->isInside(node)))
            continue;
        const auto call = claim.listener->began;
        if (!call(touch))
            continue;
        // Looked up anew after each call, since the handler may have changed the map.
        const auto finger = m_fingers.find(number);
        if (finger == m_fingers.end())
            return; // a handler has ended it
        // A node that left the stage in its own handler gets no claim, though its listener may
        // still swallow the touch.
        if (node->isOnStage())
            finger->second.claims.push_back(claim);
        if (!swallowedBy && claim.listener->mode == TouchMode::Swallow)
            swallowedBy = node;
    }
}

Node* TouchBoard::topmost(const std::vector<Node*>& shown, Vec2 point)
{
    // Asks no handler, so it names a node that could take a press even if its `began` would
    // refuse. Unlike in `began`, the point has to lie within the node's own size.
    const auto takes = [&](const Node* node) {
        return Rect{{}, node->size()}.contains(node->fromStage(point))
            && std::ranges::any_of(node->listeners(), [&](const auto& listener) {
                   return listener->mode == TouchMode::Swallow && canHear(*node, *listener, point);
               });
    };
    const auto found = std::find_if(shown.rbegin(), shown.rend(), takes);
    return found == shown.rend() ? nullptr : *found;
}

bool TouchBoard::isHeld(int finger, const TouchListener* listener) const
{
    const auto found = m_fingers.find(finger);
    return found != m_fingers.end()
        && std::any_of(found->second.claims.begin(), found->second.claims.end(),
            [&](const Claim& claim) { return claim.listener == listener; });
}

void TouchBoard::moved(int number, Vec2 point)
{
    const auto found = m_fingers.find(number);
    if (found == m_fingers.end())
        return;
    // Stored before the copy is made, so that the handlers get the new point.
    found->second.touch.point = point;
    const Finger finger = found->second;
    for (const Claim& claim : finger.claims)
        if (isHeld(number, claim.listener)) // an earlier one may have taken the touch away
            tell(claim, &TouchListener::moved, finger.touch);
}

void TouchBoard::ended(int number, Vec2 point)
{
    // Taken out of the map first, so a handler that cancels or ends the same finger finds nothing
    // and no one is told twice.
    auto finger = m_fingers.extract(number);
    if (!finger)
        return;
    Touch touch = finger.mapped().touch;
    touch.point = point;
    for (const Claim& claim : finger.mapped().claims) {
        const Node* node = claim.node.get(); // an earlier handler may have taken it off the stage
        tell(claim, node && node->isOnStage() ? &TouchListener::ended : &TouchListener::cancelled, touch);
    }
}

template <class Condition> void TouchBoard::cancelIf(Finger& finger, Condition condition)
{
    // Everything needed is copied and the claims are removed before the first call; after that
    // `finger` is left alone, since a handler may have erased it. With claims of A, B and C and B
    // as taker, B stays and A, then C, are told.
    const Touch touch = finger.touch;
    const auto first = std::stable_partition(
        finger.claims.begin(), finger.claims.end(), [&](const Claim& claim) { return !condition(claim); });
    const std::vector<Claim> lost(first, finger.claims.end());
    finger.claims.erase(first, finger.claims.end());
    for (const Claim& claim : lost)
        tell(claim, &TouchListener::cancelled, touch);
}

void TouchBoard::cancelled(int number)
{
    if (auto finger = m_fingers.extract(number))
        cancelIf(finger.mapped(), [](const Claim&) { return true; });
}

void TouchBoard::takeTouch(int number, const Node* taker)
{
    // The finger stays known even if no claim is left, so its later moves simply reach nobody.
    if (const auto found = m_fingers.find(number); found != m_fingers.end())
        cancelIf(found->second, [&](const Claim& claim) { return claim.node.get() != taker; });
}

void TouchBoard::dropNode(const Node& node)
{
    // The numbers are gathered first, because a cancelled handler may add or erase fingers and so
    // upset a walk through the map.
    std::vector<int> numbers;
    for (const auto& [number, finger] : m_fingers)
        numbers.push_back(number);
    for (const int number : numbers)
        if (const auto found = m_fingers.find(number); found != m_fingers.end())
            cancelIf(found->second, [&](const Claim& claim) { return claim.node.get() == &node; });
}

} // namespace engine
