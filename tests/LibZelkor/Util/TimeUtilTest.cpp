/*
 * Checks calendar arithmetic, the reading of dates and the writing of times and durations. The
 * fixture sets the time zone and the clock before each test, so the expected values depend on
 * neither the machine nor the hour.
 */
#include "LibZelkor/Util/TimeUtil.h"
#include "LibZelkor/Engine.h"
#include "base/Clock.h"

#include <cstdlib>
#include <gtest/gtest.h>

namespace {

class TimeUtilTest : public testing::Test {
protected:
    TimeUtilTest()
    {
        // At 5:30 ahead a local day begins at 18:30 UTC, which tells local days from UTC days in
        // the tests below. tzset makes the library take the new TZ.
        setenv("TZ", "Asia/Kolkata", 1); // 5:30 ahead
        tzset();
        clock::setSource([] { return std::int64_t(4'102'444'800'999); }); // 2100-01-01 0:00 UTC
    }
};

} // namespace

TEST_F(TimeUtilTest, KnowsTheCalendar)
{
    for (auto [year, leap] : {std::pair(2000, true), {1900, false}, {2024, true}, {2023, false}})
        EXPECT_EQ(TimeUtil::isLeap(year), leap);
    EXPECT_EQ(TimeUtil::dayInYear(2024, 3, 1), 61);
    EXPECT_EQ(TimeUtil::daysBetween2Date(2023, 12, 31, 2024, 1, 1), 1);
    EXPECT_EQ(TimeUtil::daysBetween2Date(2024, 1, 1, 2023, 1, 1), 365);
    EXPECT_EQ(TimeUtil::dayInWeek(2000, 2, 29), 2);
    EXPECT_EQ(TimeUtil::dayInWeek(2026, 12, 20), 7);
    EXPECT_FALSE(TimeUtil::isWeeklyX(7, 2026, 12, 14, 0, 12, 19));
    EXPECT_TRUE(TimeUtil::isWeeklyX(7, 2026, 12, 14, 0, 12, 20));
}

TEST_F(TimeUtilTest, ReadsDates)
{
    for (auto [text, valid] : {std::pair("2024-02-29", true), {"2023/02/29", false}, {"2024-04-31", false},
             {"2024-13-01", false}, {"2024-00-10", false}, {"2024-1", false}}) {
        int year, month, day;
        EXPECT_EQ(TimeUtil::stringToDate(text, year, month, day), valid) << text;
    }
    std::tm time = TimeUtil::convert_string_to_tm("2024/2/30 18:5:7"); // goes on counting
    EXPECT_EQ(TimeUtil::GetYearMonDay(0, "-"), "1970-01-01");
    // February 30 becomes March 1, as 2024 is a leap year. Year and month are as people write
    // them, not counted from 1900 and from 0 as std::tm has it.
    EXPECT_EQ(std::tuple(time.tm_year, time.tm_mon, time.tm_mday, time.tm_min), std::tuple(2024, 3, 1, 5));
}

TEST_F(TimeUtilTest, WorksBeyond2038)
{
    EXPECT_EQ(TimeUtil::currentTime().tm_year, 2100);
    EXPECT_EQ(TimeUtil::GetYearMonDayTime(4'102'444'800, "/"), "2100/01/01 05:30");
    // The clock is 10.876 seconds past this moment, and the fraction is dropped.
    EXPECT_EQ(TimeUtil::GetTimeMillis("4102444790123"), 10);
    // Locally it is 5:30, so 18 hours later is 23:30 of the same day, 19 hours later 0:30 of the
    // next, and 6 hours earlier 23:30 of the day before.
    EXPECT_EQ(TimeUtil::CpTwoDay(4'102'444'800, 4'102'444'800 + 18 * 3600), 0);
    EXPECT_EQ(TimeUtil::CpTwoDay(4'102'444'800, 4'102'444'800 + 19 * 3600), 1);
    EXPECT_EQ(TimeUtil::CpTwoDay(4'102'444'800, 4'102'444'800 - 6 * 3600), -1);
}

TEST_F(TimeUtilTest, WritesDurations)
{
    EXPECT_EQ(TimeUtil::GetHourAndMinAndSec(3725), "01:02:05");
    EXPECT_EQ(TimeUtil::GetHourAndMinAndSec(360000), "100:00:00");
    EXPECT_EQ(TimeUtil::GetHourAndMinAndSec(-5), "00:00:00");
    // 3700 seconds are 61:40; the full hour is left out.
    EXPECT_EQ(TimeUtil::GetMinAndSec(3700), "01:40");
    EXPECT_EQ(TimeUtil::GetHMOrMS(59, ":"), " 0:59");
    EXPECT_EQ(TimeUtil::GetHMOrMS(3725, ":"), " 1:02");
    EXPECT_EQ(TimeUtil::GetHMOrMS(3725, ""), " 1h02m");
    EXPECT_EQ(TimeUtil::GetHMOrMS(125, ""), " 2m05s");
    EXPECT_EQ(TimeUtil::GetTime(36000), "10:00:00");
}
