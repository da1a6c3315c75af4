#pragma once

#include "stage/Node.h"
#include "stage/Touch.h"

#include <functional>
#include <map>
#include <vector>

namespace engine {

// Who holds which finger. Hands a new touch to the listeners of the nodes that are shown, topmost first, and
// the rest of it to those that claimed it.
class TouchBoard {
public:
    static TouchBoard& get();

    void began(const std::vector<Node*>& shown, int finger, Vec2 point);
    void moved(int finger, Vec2 point);
    void ended(int finger, Vec2 point);
    void cancelled(int finger);
    void takeTouch(int finger, const Node* taker);
    void dropNode(const Node& node); // it leaves the stage
    void clear() { m_fingers.clear(); }
    static Node* topmost(const std::vector<Node*>& shown, Vec2 point); // that takes a touch there, or none

private:
    struct Claim {
        WeakPtr<Node> node;
        RefPtr<TouchListener> listener;
    };
    struct Finger {
        Touch touch;
        std::vector<Claim> claims;
    };
    using Handler = std::function<void(const Touch&)> TouchListener::*;

    static bool canHear(const Node& node, const TouchListener& listener, Vec2 point);
    static void tell(const Claim& claim, Handler handler, const Touch& touch);
    bool isHeld(int finger, const TouchListener* listener) const;
    template <class Condition> void cancelIf(Finger& finger, Condition condition);

    std::map<int, Finger> m_fingers;
};

} // namespace engine
