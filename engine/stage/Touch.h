#pragma once

#include "base/Geometry.h"
#include "base/Ref.h"

#include <functional>

namespace engine {

class Node;

struct Touch {
    int finger = 0;
    Vec2 point; // on the stage
    Vec2 start; // where the finger went down

    Vec2 pointIn(const Node& node) const; // in the node's own space
};

enum class TouchMode {
    Swallow, // a claimed touch goes no further
    Pass, // it also reaches what lies below
    Watch, // Pass, and it hears what nodes inside its own node swallowed
};

// What a node does with fingers. The topmost drawn node is asked first; who claims a touch hears the rest.
class TouchListener : public Ref {
public:
    static RefPtr<TouchListener> create(TouchMode mode = TouchMode::Swallow);

    std::function<bool(const Touch&)> began; // claims the touch or not
    std::function<void(const Touch&)> moved;
    std::function<void(const Touch&)> ended;
    std::function<void(const Touch&)> cancelled; // the touch was taken away, or the node left the stage

    TouchMode mode = TouchMode::Swallow;
    bool enabled = true;
};

} // namespace engine
