#pragma once

#include <fstream>
#include <string>

// The most memory that this process has had, in MB. What its parent is told includes the parent's own.
inline double peakMemory()
{
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;)
        if (double kilobytes = 0; word == "VmHWM:" && status >> kilobytes)
            return kilobytes / 1024;
    return 0;
}
