/*
 * Gives the time from a source that can be replaced, or from the system's clock while the source
 * is empty.
 */
#include "base/Clock.h"

#include <chrono>

namespace engine::clock {

namespace {
std::function<std::int64_t()>& source()
{
    static std::function<std::int64_t()> source;
    return source;
}
} // namespace

std::int64_t now()
{
    if (source())
        return source()();
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

void setSource(std::function<std::int64_t()> newSource) { source() = std::move(newSource); }

} // namespace engine::clock
