/*
 * Turns seconds since 1970 into calendar records and texts in the device's time zone, and
 * calculates with plain year, month and day numbers. Records come from calendar(), which shifts
 * the C library's fields to a full year and months from 1, so the formatting and comparing code
 * needs no shift of its own. The once-a-day check writes its date with storedDate() and reads it
 * back with convert_string_to_tm(), so the two formats must match.
 */
#include "LibZelkor/Util/TimeUtil.h"

#include "LibZelkor/ModelBase/DictionaryDao.h"
#include "LibZelkor/Util/StringUtil.h"
#include "base/Clock.h"

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <tuple>

namespace {

using namespace std::chrono;

// Checks nothing: sys_days counts a day past the month's end on into the next month, so 2024/4/31
// acts as May 1.
year_month_day date(int year, int month, int day) { return std::chrono::year(year) / month / day; }

bool calendar(long long seconds, std::tm& record)
{
    const std::time_t time = seconds;
    if (!localtime_r(&time, &record))
        return false;
    record.tm_year += 1900;
    record.tm_mon += 1;
    return true;
}

auto dayOf(const std::tm& record) { return std::tuple(record.tm_year, record.tm_mon, record.tm_mday); }

std::string storedDate(long long seconds)
{
    std::tm t = TimeUtil::currentNetTime(seconds);
    return StringUtil::getGString(
        "%d/%d/%d %d:%d:%d", t.tm_year, t.tm_mon, t.tm_mday, t.tm_hour, t.tm_min, t.tm_sec);
}

} // namespace

long long TimeUtil::currentTimeMillis() { return engine::clock::now(); }

std::tm TimeUtil::currentTime() { return currentNetTime(currentTimeMillis() / 1000); }

// A time that can't be converted gives a record of zeros, not an error.
std::tm TimeUtil::currentNetTime(long long seconds)
{
    std::tm record{};
    calendar(seconds, record);
    return record;
}

std::tm TimeUtil::convert_string_to_tm(const std::string& text)
{
    std::tm record{};
    std::sscanf(text.c_str(), "%d/%d/%d %d:%d:%d", &record.tm_year, &record.tm_mon, &record.tm_mday,
        &record.tm_hour, &record.tm_min, &record.tm_sec);
    // mktime wants years from 1900 and months from 0, the reverse of calendar(); a negative
    // tm_isdst lets it find out whether summer time applied.
    record.tm_year -= 1900;
    record.tm_mon -= 1;
    record.tm_isdst = -1;
    return currentNetTime(std::mktime(&record));
}

bool TimeUtil::isLeap(int year) { return std::chrono::year(year).is_leap(); }

int TimeUtil::dayInYear(int year, int month, int day)
{
    // March 1, 2024 lies 31 + 29 = 60 days after January 1, which makes it day 61.
    return int((sys_days(date(year, month, day)) - sys_days(date(year, 1, 1))).count()) + 1;
}

int TimeUtil::daysBetween2Date(int year1, int month1, int day1, int year2, int month2, int day2)
{
    return std::abs(int((sys_days(date(year2, month2, day2)) - sys_days(date(year1, month1, day1))).count()));
}

int TimeUtil::dayInWeek(int year, int month, int day)
{
    return int(weekday(sys_days(date(year, month, day))).iso_encoding());
}

bool TimeUtil::stringToDate(std::string_view text, int& year, int& month, int& day)
{
    year = month = day = 0;
    // Eight characters keep substr(8) from throwing. With exactly eight the day is empty, reads as
    // 0 and is refused, as in "2024-5-3".
    if (text.size() < 8)
        return false;
    year = std::atoi(std::string(text.substr(0, 4)).c_str());
    month = std::atoi(std::string(text.substr(5, 2)).c_str());
    day = std::atoi(std::string(text.substr(8, 2)).c_str());
    // An impossible date such as 2024-02-30 returns false, yet the three numbers stay filled in.
    return year >= 0 && month > 0 && day > 0 && date(year, month, day).ok();
}

bool TimeUtil::isWeeklyX(int weekday, int year, int fromMonth, int fromDay, int, int toMonth, int toDay)
{
    const sys_days last = date(year, toMonth, toDay);
    // Both dates get the same year, so a span from December to January ends before it starts and
    // gives false at once.
    for (sys_days day = date(year, fromMonth, fromDay); day <= last; day += days(1))
        if (int(std::chrono::weekday(day).iso_encoding()) == weekday)
            return true;
    return false;
}

int TimeUtil::CpTwoDay(long long seconds1, long long seconds2)
{
    std::tm first{}, second{};
    // A time that can't be converted counts as the later one; if neither can be, the answer is -1.
    if (!calendar(seconds1, first))
        return -1;
    if (!calendar(seconds2, second))
        return 1;
    return int(dayOf(second) > dayOf(first)) - int(dayOf(second) < dayOf(first));
}

bool TimeUtil::todayIsDo(const std::string& key, long long seconds)
{
    if (!seconds)
        return false;
    const std::string stored = DictionaryDao::getInstance()->findStringValue(key);
    // atoi reads the leading year, so an empty entry counts as not done and isn't parsed. Any
    // other day than the stored one, even an earlier one, is new and replaces it.
    if (std::atoi(stored.c_str()) && dayOf(convert_string_to_tm(stored)) == dayOf(currentNetTime(seconds)))
        return false;
    saveTimeStringToDB(key, seconds);
    return true;
}

void TimeUtil::saveTimeStringToDB(const std::string& key, long long seconds)
{
    if (seconds)
        DictionaryDao::getInstance()->setValue(storedDate(seconds), key, true);
}

int TimeUtil::GetTimeMillis(std::string_view timeStamp)
{
    // Ten digits are whole seconds, so a thirteen-digit stamp in milliseconds is cut down to them.
    return int(currentTimeMillis() / 1000 - std::atoll(std::string(timeStamp.substr(0, 10)).c_str()));
}

std::string TimeUtil::GetHourAndMinAndSec(int seconds)
{
    int s = std::max(seconds, 0);
    return StringUtil::getGString("%02d:%02d:%02d", s / 3600, s / 60 % 60, s % 60);
}

std::string TimeUtil::GetMinAndSec(int seconds)
{
    int s = std::max(seconds, 0);
    return StringUtil::getGString("%02d:%02d", s / 60 % 60, s % 60);
}

std::string TimeUtil::GetHMOrMS(int seconds, std::string_view separator)
{
    int s = std::max(seconds, 0);
    // 3725 seconds give 1 and 2 for hours and minutes, 125 give 2 and 5 for minutes and seconds.
    // Any separator but a colon isn't printed; it selects the letters.
    bool hours = s >= 3600;
    int first = hours ? s / 3600 : s / 60;
    int second = hours ? s / 60 % 60 : s % 60;
    if (separator == ":")
        return StringUtil::getGString("%2d:%02d", first, second);
    return StringUtil::getGString(hours ? "%2dh%02dm" : "%2dm%02ds", first, second);
}

std::string TimeUtil::GetTime(int seconds)
{
    int s = std::max(seconds, 0);
    return StringUtil::getGString("%d:%02d:%02d", s / 3600, s / 60 % 60, s % 60);
}

std::string TimeUtil::GetYearMonDay(long long seconds, std::string_view separator)
{
    std::tm t = currentNetTime(seconds);
    const std::string s(separator);
    return StringUtil::getGString("%d%s%02d%s%02d", t.tm_year, s.c_str(), t.tm_mon, s.c_str(), t.tm_mday);
}

std::string TimeUtil::GetYearMonDayTime(long long seconds, std::string_view separator)
{
    std::tm t = currentNetTime(seconds);
    return GetYearMonDay(seconds, separator) + StringUtil::getGString(" %02d:%02d", t.tm_hour, t.tm_min);
}

std::string TimeUtil::GetDayMonYear(long long seconds, std::string_view separator)
{
    std::tm t = currentNetTime(seconds);
    const std::string s(separator);
    return StringUtil::getGString("%02d%s%02d%s%d", t.tm_mday, s.c_str(), t.tm_mon, s.c_str(), t.tm_year);
}

bool TimeUtil::GetDayStrFromTime(long long seconds, std::string& output)
{
    std::tm t{};
    // On failure the output stays as it was.
    if (!calendar(seconds, t))
        return false;
    output = StringUtil::getGString("%d-%d-%d", t.tm_year, t.tm_mon, t.tm_mday);
    return true;
}
