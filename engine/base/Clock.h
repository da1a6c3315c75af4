#pragma once

#include <cstdint>
#include <functional>

namespace engine::clock {

// Milliseconds since 1970. Tests replace the source by one that moves with `Stage::step`.
std::int64_t now();
void setSource(std::function<std::int64_t()> source); // empty: the system's clock again

} // namespace engine::clock
