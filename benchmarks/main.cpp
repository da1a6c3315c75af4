/*
 * Runs one start and prints its peak memory when the only argument names one, and all comparisons
 * otherwise. The start ends with _Exit, without destructors.
 */
#include "Comparison.h"
#include "Starts.h"
#include "window/PeakMemory.h"

#include <cstdio>
#include <cstdlib>
#include <string_view>

int main(int argc, char** argv)
{
    const std::string_view argument = argc == 2 ? argv[1] : "";
    if (const auto start = starts().find(argument); start != starts().end()) {
        const bool shown = start->second();
        std::printf("%f\n", peakMemory());
        std::fflush(stdout);
        std::_Exit(shown ? 0 : 1);
    }
    return runComparisons(argc, argv);
}
