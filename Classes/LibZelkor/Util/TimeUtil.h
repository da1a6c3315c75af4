#pragma once

#include <ctime>
#include <string>
#include <string_view>

// The clock and the calendar, in the device's time zone. Seconds count from 1970. Calendar records hold the
// full year and months from 1 to 12.
class TimeUtil {
public:
    static long long currentTimeMillis();
    static std::tm currentTime();
    static std::tm currentNetTime(long long seconds);
    static std::tm convert_string_to_tm(const std::string& text); // "2024/5/3 18:0:5"

    static bool isLeap(int year);
    static int dayInYear(int year, int month, int day); // from 1
    static int daysBetween2Date(int year1, int month1, int day1, int year2, int month2, int day2);
    static int dayInWeek(int year, int month, int day); // 1 Monday to 7 Sunday
    // "2024-05-03" with any separators. False for an impossible date.
    static bool stringToDate(std::string_view text, int& year, int& month, int& day);
    // Whether a weekday lies between two dates of one year, both included.
    static bool isWeeklyX(int weekday, int year, int fromMonth, int fromDay, int, int toMonth, int toDay);
    static int CpTwoDay(long long seconds1, long long seconds2); // 1 when the second day is later, -1 earlier

    // True when something was not yet done on that day, which is then noted under the key.
    static bool todayIsDo(const std::string& key, long long seconds);
    static void saveTimeStringToDB(const std::string& key, long long seconds);
    static int GetTimeMillis(std::string_view timeStamp); // seconds since that time stamp

    // Durations.
    static std::string GetHourAndMinAndSec(int seconds); // 01:02:05
    static std::string GetMinAndSec(int seconds); // 02:05, without the hours
    static std::string GetHMOrMS(int seconds, std::string_view separator); // " 1:02" or " 1h02m"
    static std::string GetTime(int seconds); // 1:02:05

    // Dates.
    static std::string GetYearMonDay(long long seconds, std::string_view separator); // 2024-05-03
    static std::string GetYearMonDayTime(long long seconds, std::string_view separator); // 2024-05-03 18:00
    static std::string GetDayMonYear(long long seconds, std::string_view separator); // 03-05-2024
    static bool GetDayStrFromTime(long long seconds, std::string& output); // 2024-5-3
};
