#pragma once

#include <benchmark/benchmark.h>
#include <functional>
#include <string>
#include <time.h>

// Both sides of a comparison are measured in the same run; the least time of several rounds counts, which
// other programs disturb least. Write one beside what it measures:
//
//     const Comparison saving("saving a game, against writing its bytes", 3, saveGame, writeBytes);
class Comparison {
public:
    using Side = std::function<void(benchmark::State&)>;

    // Ours takes at most `limit` times as long as the other side.
    Comparison(std::string name, double limit, Side ours, Side other);
    // Of a counter that both sides set: ours is at most that much more.
    Comparison& atMostMore(std::string counter, double limit);
};

// Runs everything and ends with one line for each comparison. The program's status: 1 when one does not hold.
int runComparisons(int argc, char** argv);

// Measures only what `work` does, in processor time: of this thread, or of the whole process.
template <class Work>
void measure(benchmark::State& state, Work work, clockid_t clock = CLOCK_THREAD_CPUTIME_ID)
{
    const auto now = [clock] {
        timespec time;
        clock_gettime(clock, &time);
        return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
    };
    const double before = now();
    work();
    state.SetIterationTime(now() - before);
}
