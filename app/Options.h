#pragma once

#include "base/Geometry.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

// When the calendar begins.
struct Day {
    std::string text;
    std::int64_t secondsAhead = 0; // of the system's clock
};

// What the command line asks for.
struct Options {
    bool headless = false;
    bool help = false;
    std::optional<engine::Size> size; // pixels
    std::string home; // the writable folder; "" = the user's data folder
    int language = 0; // 1 to 6; 0 = the player's choice
    std::optional<std::uint64_t> seed;
    std::optional<float>
        speed; // how much faster than real time passes; not set: 1, off screen as fast as it can
    std::optional<Day> day;
    std::map<std::string, std::string> config; // values that win over the package's configuration
    std::string script;

    static const char* usage;
    // Throws std::invalid_argument with one clear line.
    static Options parse(const std::vector<std::string>& arguments);
};
