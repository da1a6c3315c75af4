#pragma once

#include "base/Value.h"

#include <functional>
#include <string_view>

namespace engine {

using Observer = std::function<void(const Value& payload)>;
void unobserveAll(Ref* target);

// What `Message.h` stands on, with names and payloads of any kind. Posts are synchronous, in order of
// registration. An observer ends with its target; the same target and name again changes nothing.
namespace notifications {

void observe(Ref* target, std::string_view name, Observer handler);
void unobserve(Ref* target, std::string_view name);
void post(std::string_view name, const Value& payload = {});
bool isObserved(std::string_view name);

} // namespace notifications

} // namespace engine
