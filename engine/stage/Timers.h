#pragma once

#include "base/Ref.h"

#include <functional>
#include <string_view>

// Everything that is called later. A timer belongs to a target and a key and ends with the target. Timers of
// a node run only while it is on the stage; those of plain objects always.
namespace engine::timers {

using Tick = std::function<void(float seconds)>;
constexpr int forever = -1;

// First call after one interval; 0 = every frame. Asked again under a pending key it takes the new interval
// and handler and keeps the time already run.
void every(
    Ref* target, std::string_view key, float interval, Tick handler, int times = forever, float delay = 0);
void once(Ref* target, std::string_view key, float delay, std::function<void()> handler); // 0: the next frame
void cancel(Ref* target, std::string_view key);
void cancelAll(Ref* target);
bool isPending(const Ref* target, std::string_view key);

} // namespace engine::timers
