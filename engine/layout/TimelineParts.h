#pragma once

#include "layout/Blueprint.h"
#include "layout/Timelines.h"

namespace engine {

struct Timelines::Parts {
    std::shared_ptr<const LayoutFile> file; // empty: there are none
    WeakPtr<Node> root;
    std::vector<WeakPtr<Node>> targets;
    std::function<void(const std::string&)> onEnd;
    const Timeline* running = nullptr;
    float time = 0;
    int run = 0; // grows with each `play` and `stop`: tells a call that started another one
    std::string lastEnded;
};

} // namespace engine
