#pragma once

#include "stage/Node.h"
#include "stage/Timers.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

// The timers of all targets, in the order in which they were asked for.
class TimerList {
public:
    static TimerList& get();

    void set(
        Ref* target, std::string_view key, double interval, double firstDelay, timers::Tick tick, int times);
    void cancel(const Ref* target, std::string_view key);
    void cancelAll(const Ref* target);
    bool isPending(const Ref* target, std::string_view key) const;
    void step(float seconds);
    void clear();

private:
    struct Timer {
        WeakPtr<Ref> target;
        Node* node; // none: a plain object, whose timers never pause
        std::string key;
        std::shared_ptr<const timers::Tick> tick; // shared: it may replace itself while it runs
        double interval;
        double wait; // for the next call
        double elapsed = 0; // since the last call
        int left; // calls
        std::uint32_t startedFrame;
        bool cancelled = false;

        bool isOver() const { return cancelled || !target; }
    };

    Timer* find(const Ref* target, std::string_view key) const;
    void advance(Timer& timer, float seconds);

    std::vector<std::unique_ptr<Timer>> m_timers;
};

} // namespace engine
