#include "Comparison.h"
#include "EmptyStage.h"
#include "window/PeakMemory.h"

#include <cstdio>
#include <cstdlib>
#include <string_view>

int main(int argc, char** argv)
{
    if (argc == 2 && std::string_view(argv[1]) == emptyStage) {
        const bool shown = showEmptyStage();
        std::printf("%f\n", peakMemory());
        std::fflush(stdout);
        std::_Exit(shown ? 0 : 1);
    }
    return runComparisons(argc, argv);
}
