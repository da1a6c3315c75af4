#pragma once

#include <cstdint>

// The one source of chance, seeded by the system at start and by tests with fixed numbers.
namespace engine::random {

void seed(std::uint64_t value);
int number(int from, int to); // both included; `from` when `to` lies below it
float fraction(); // 0 to 1, both possible

} // namespace engine::random
