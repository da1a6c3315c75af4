#pragma once

#include <functional>
#include <map>
#include <optional>

class Timer;

// The server's clock. It stands still until somebody moves it on, so tests need not wait.
class Timers {
public:
    double now() const { return time; }
    // Runs what has come due, in order.
    void runUntil(double newTime);
    std::optional<double> next() const;

private:
    friend class Timer;
    std::multimap<double, Timer*> waiting;
    double time = 0;
};

// Does one thing later. Starting it anew forgets what it was to do; so does its end.
class Timer {
public:
    explicit Timer(Timers& timers)
        : timers(timers)
    {
    }
    ~Timer() { stop(); }
    Timer(const Timer&) = delete;
    Timer& operator=(const Timer&) = delete;

    void start(double seconds, std::function<void()> action);
    void stop();

private:
    friend class Timers;
    Timers& timers;
    std::function<void()> action;
    std::optional<std::multimap<double, Timer*>::iterator> place;
};
