#pragma once

#include <chrono>
#include <cstdint>
#include <functional>
#include <string>

// What day it is for everybody: the server's own clock counts, never a device's. Days begin at midnight in
// the time zone of its machine.
namespace calendar {

int64_t now(); // seconds since 1970
int week(); // they begin on Monday

std::chrono::year_month_day date(int day);
int day(std::chrono::year_month_day date); // in days since 1970
int64_t at(int day, int hour);

// In place of the system's clock; empty: the system's again.
void follow(std::function<int64_t()> clock);
// "2026-10-05", at the present time of day, or "2026-10-05 19:59". Throws std::invalid_argument.
int64_t read(const std::string& moment);

} // namespace calendar

int today(); // in days since 1970
