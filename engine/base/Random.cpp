#include "base/Random.h"

#include <random>

namespace engine::random {

namespace {
std::mt19937_64& generator()
{
    static std::mt19937_64 generator(std::random_device{}());
    return generator;
}
} // namespace

void seed(std::uint64_t value) { generator().seed(value); }

int number(int from, int to)
{
    return from < to ? std::uniform_int_distribution(from, to)(generator()) : from;
}

float fraction()
{
    constexpr int steps = 1 << 24; // as fine as a float tells apart
    return float(number(0, steps)) / steps;
}

} // namespace engine::random
