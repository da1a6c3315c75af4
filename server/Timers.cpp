/*
 * Keeps timers sorted by due time and runs them as the clock is moved on; Timer enters and removes
 * itself in the shared multimap.
 */
#include "Timers.h"

#include <algorithm>
#include <utility>

void Timers::runUntil(double newTime)
{
    while (!waiting.empty() && waiting.begin()->first <= newTime) {
        // A copy, since stop() erases the entry. The clock stands at the due time during the
        // action, so a timer started there counts from then.
        auto [due, timer] = *waiting.begin();
        time = std::max(time, due);
        auto action =
            std::exchange(timer->action, nullptr); // the action may start the timer again, or end it
        timer->stop();
        action();
    }
    time = std::max(time, newTime);
}

std::optional<double> Timers::next() const
{
    if (waiting.empty())
        return {};
    return waiting.begin()->first;
}

void Timer::start(double seconds, std::function<void()> newAction)
{
    stop();
    action = std::move(newAction);
    place = timers.waiting.emplace(timers.time + seconds, this);
}

void Timer::stop()
{
    if (place)
        timers.waiting.erase(*place);
    place.reset();
}
