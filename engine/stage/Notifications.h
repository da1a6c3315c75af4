#pragma once

#include "base/Value.h"

#include <functional>
#include <string_view>

namespace engine {

// Named messages between parts that don't know each other. Posts are synchronous, in order of registration.
// An observer ends with its target; the same target and name again changes nothing.
using Observer = std::function<void(const Value& payload)>;

void observe(Ref* target, std::string_view name, Observer handler);
void unobserve(Ref* target, std::string_view name);
void unobserveAll(Ref* target);
void post(std::string_view name, const Value& payload = {});
bool isObserved(std::string_view name);

} // namespace engine
