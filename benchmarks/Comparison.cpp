/*
 * Registers benchmarks in pairs and judges one side of each pair against the other. The
 * constructor hands both sides to the library and adds a Pair to the list behind pairs(), which
 * atMostMore then extends. runComparisons runs what the command line selects through a Collector,
 * which keeps the least time and the least counters under each side's name. Afterwards it goes
 * through the list and tells for the pairs that ran whether the ratio of times and the differences
 * of counters keep their limits.
 */
#include "Comparison.h"

#include <cstdio>
#include <limits>
#include <map>
#include <vector>

namespace {
struct More {
    std::string counter;
    double limit;
};
struct Pair {
    std::string name;
    double limit;
    std::vector<More> more;
};

std::vector<Pair>& pairs()
{
    // Made at the first call: Comparison objects at namespace scope in several files register here
    // before main, in no fixed order between files.
    static std::vector<Pair> pairs;
    return pairs;
}

std::string nameOf(const std::string& pair, bool ours) { return pair + (ours ? " (ours)" : " (other)"); }

// The least that each side has needed.
class Collector : public benchmark::ConsoleReporter {
public:
    struct Side {
        double seconds = std::numeric_limits<double>::infinity();
        std::map<std::string, double> counters;

        double counter(
            const std::string& name) const // no number when the side has failed: nothing holds then
        {
            const auto found = counters.find(name);
            return found == counters.end() ? std::numeric_limits<double>::quiet_NaN() : found->second;
        }
    };

    void ReportRuns(const std::vector<Run>& runs) override
    {
        ConsoleReporter::ReportRuns(runs);
        for (const Run& run : runs) {
            // Makes the entry even for a run that failed, so hasRun finds the side and its
            // comparison is not passed over as filtered out.
            Side& side = m_sides[run.run_name.function_name];
            if (run.error_occurred || run.run_type != Run::RT_Iteration)
                continue;
            side.seconds = std::min(side.seconds, run.real_accumulated_time / double(run.iterations));
            for (const auto& [name, counter] : run.counters) {
                // Least value for each counter by itself, so it may come from another repetition
                // than the least time.
                const auto known = side.counters.emplace(name, counter.value).first;
                known->second = std::min(known->second, counter.value);
            }
        }
    }

    bool hasRun(const std::string& pair) const { return m_sides.contains(nameOf(pair, true)); }
    const Side& side(const std::string& pair, bool ours) { return m_sides[nameOf(pair, ours)]; }

private:
    std::map<std::string, Side> m_sides;
};

bool tell(const std::string& name, double value, const char* unit, double limit)
{
    const bool holds = value <= limit; // also false for a side that failed
    std::printf(
        "%-5s %-70s %9.3f %s, at most %g\n", holds ? "holds" : "FAILS", name.c_str(), value, unit, limit);
    return holds;
}
} // namespace

Comparison::Comparison(std::string name, double limit, Side ours, Side other)
{
    for (const bool isOurs : {true, false})
        benchmark::RegisterBenchmark(nameOf(name, isOurs).c_str(), isOurs ? ours : other)
            ->UseManualTime()
            ->MinTime(0.2)
            ->Repetitions(5)
            ->Unit(benchmark::kMicrosecond);
    pairs().push_back({std::move(name), limit, {}});
}

Comparison& Comparison::atMostMore(std::string counter, double limit)
{
    // Extends the pair that was added last, so call it before another Comparison is constructed.
    pairs().back().more.push_back({std::move(counter), limit});
    return *this;
}

int runComparisons(int argc, char** argv)
{
    benchmark::Initialize(&argc, argv);
    if (benchmark::ReportUnrecognizedArguments(argc, argv))
        return 2;
    Collector collector;
    benchmark::RunSpecifiedBenchmarks(&collector);
    std::printf("\n");
    bool all = true;
    for (const Pair& pair : pairs()) {
        if (!collector.hasRun(pair.name))
            continue; // filtered out
        const auto& ours = collector.side(pair.name, true);
        const auto& other = collector.side(pair.name, false);
        // With &= each line is still printed after one has failed; && would stop at the first.
        all &= tell(pair.name, ours.seconds / other.seconds, "times", pair.limit);
        for (const More& more : pair.more) {
            const double difference = ours.counter(more.counter) - other.counter(more.counter);
            all &= tell(pair.name + ": " + more.counter, difference, "more", more.limit);
        }
    }
    return all ? 0 : 1;
}
