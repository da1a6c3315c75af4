/*
 * Converts between moments, in seconds, and days, numbered from 1970 by the local date. The
 * present moment is taken from now() throughout, so a clock set with follow() moves today(),
 * week() and read() together.
 */
#include "Calendar.h"

#include <ctime>
#include <iomanip>
#include <sstream>
#include <stdexcept>

namespace {

std::function<int64_t()>& source()
{
    static std::function<int64_t()> clock;
    return clock;
}

std::tm local(int64_t seconds)
{
    const std::time_t time = seconds;
    std::tm date{};
    localtime_r(&time, &date);
    return date;
}

} // namespace

int64_t calendar::now() { return source() ? source()() : std::time(nullptr); }
void calendar::follow(std::function<int64_t()> clock) { source() = std::move(clock); }

int64_t calendar::read(const std::string& moment)
{
    // Starts from the present, so a text with only a day keeps the time of day.
    std::tm date = local(now());
    std::istringstream text(moment);
    text >> std::get_time(&date, "%Y-%m-%d");
    if (text && !text.eof())
        text >> std::get_time(&date, " %H:%M");
    // Lets mktime() find out whether summer time holds on that date.
    date.tm_isdst = -1;
    const int day = date.tm_mday;
    const std::time_t time = std::mktime(&date);
    // mktime() rolls impossible dates over: 2026-02-30 becomes March 2, and 2 is not 30.
    if (!text || date.tm_mday != day)
        throw std::invalid_argument("\"" + moment + "\" is no day like 2026-10-05");
    return time;
}

std::chrono::year_month_day calendar::date(int day) { return std::chrono::sys_days(std::chrono::days(day)); }

int calendar::day(std::chrono::year_month_day date)
{
    return int(std::chrono::sys_days(date).time_since_epoch().count());
}

int64_t calendar::at(int day, int hour)
{
    const auto date = calendar::date(day);
    std::tm moment{};
    moment.tm_year = int(date.year()) - 1900;
    moment.tm_mon = int(unsigned(date.month())) - 1;
    moment.tm_mday = int(unsigned(date.day()));
    moment.tm_hour = hour;
    moment.tm_isdst = -1;
    return std::mktime(&moment);
}

int today()
{
    const std::tm date = local(calendar::now());
    // The local date is counted as a plain calendar date, so the number changes at local midnight
    // and summer time can't shift it.
    return calendar::day({std::chrono::year(date.tm_year + 1900),
        std::chrono::month(unsigned(date.tm_mon) + 1), std::chrono::day(unsigned(date.tm_mday))});
}

int calendar::week()
{
    constexpr int fromThursdayToMonday = 3; // 1970 began on a Thursday
    // Day 3, a Sunday, gives 6 / 7 = 0; day 4, the first Monday, gives 7 / 7 = 1.
    return (today() + fromThursdayToMonday) / 7;
}
