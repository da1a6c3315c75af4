#pragma once

#include <functional>
#include <source_location>
#include <string_view>

namespace engine {

// One printf-style line to the phone's log or standard error. The game decides what is worth a line.
[[gnu::format(printf, 1, 2)]] void log(const char* format, ...);

// A fault after which the program goes on: names the source line that noticed it.
void logFault(std::string_view message, std::source_location where = std::source_location::current());

// Tests collect the lines; empty: back to the usual place.
void setLogSink(std::function<void(std::string_view line)> sink);

} // namespace engine
