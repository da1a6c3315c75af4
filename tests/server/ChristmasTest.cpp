// Christmas, day by day, from the first task to the last frame.
#include "Hall.h"

#include <gtest/gtest.h>
#include <set>

namespace {

constexpr double day = 24 * 3600;

class ChristmasTest : public testing::Test {
protected:
    ChristmasTest() { hall.connect(ada); }

    // The calendar is tied to the hall's timers: start is subtracted, so the named moment is now
    // however long the hall has already run, and each hall.wait moves the date along with the
    // time. Calling it again jumps to another date.
    void begin(const char* moment)
    {
        const double start = hall.server().world.timers.now();
        calendar::follow([this, start, begin = calendar::read(moment)] {
            return begin + static_cast<int64_t>(hall.server().world.timers.now() - start);
        });
    }

    Account& account() { return *hall.server().findPlayer(ada.accountId)->account; }
    // 1: paid; 0: refused; 2: nothing more to pay.
    int claim(int id, int value = 99)
    {
        // A reward that was paid before is answered with code 1 again, so only a change in gold,
        // frames or gingerbread tells 1 from 2. The gingerbread is what the latest account message
        // (1000) said.
        const auto before = std::tuple(account().gold, account().frames.size(), gingerbread());
        const int code = hall.ask(ada, 1017, Record().set("id", id).set("type", 3).set("value", value)).code;
        const bool isPaid = before != std::tuple(account().gold, account().frames.size(), gingerbread());
        return code == 1 && !isPaid ? 2 : code;
    }
    int gingerbread() { return ada.last(1000).data().number("activityNum"); }
    std::set<int> taken() // the rows that the device shows as done
    {
        std::set<int> ids;
        for (const Fields& row : hall.ask(ada, 1016, Record().set("type", 3)).data().list("value"))
            if (row.number("received"))
                ids.insert(row.number("id"));
        return ids;
    }

    Hall hall;
    Device ada{"ada"};
};

} // namespace

TEST_F(ChristmasTest, PaysEachTaskADayAndEachRewardAYear)
{
    begin("2026-11-30 12:00");
    EXPECT_TRUE(taken().empty());
    EXPECT_EQ(claim(1), 0);
    hall.wait(day);
    for (int step = 0; step < 4; ++step) {
        SCOPED_TRACE(step);
        const int coins = 13 + 2 * step, frame = coins + 1;
        // Each day adds 45, so count runs 45, 90, 135 and a step takes three days. The frame is
        // refused at 0, 45 and 90. The count grows inside the last check of the round, which is
        // what ends the loop.
        for (int count = 0; count < 120; hall.wait(day)) {
            EXPECT_EQ(claim(frame), 0) << "not yet";
            EXPECT_EQ(claim(4, 0), 0) << "not done";
            for (int task : {4, 6, 9}) {
                EXPECT_EQ(claim(task), 1);
                EXPECT_EQ(claim(task), 2) << "the answer may have been lost";
                // Tries tasks 1, 5 and 8, each right after 4, 6 or 9 has been paid on the same
                // day.
                EXPECT_EQ(claim(task == 4 ? 1 : task - 1), 0) << "one of each kind a day";
            }
            EXPECT_EQ(gingerbread(), count += 45);
        }
        EXPECT_EQ(claim(coins + 2), 0) << "a step too far";
        // The second step leaves its coins unclaimed, so its frame has to pay the 2000 gold as
        // well. In the other steps the gold has come already and the frame adds 0.
        if (step != 1) {
            EXPECT_EQ(claim(coins), 1);
            EXPECT_EQ(claim(coins), 2);
        }
        const int64_t before = account().gold;
        EXPECT_EQ(claim(frame), 1);
        EXPECT_EQ(account().gold - before, step == 1 ? 2000 : 0) << "what still waits comes along";
        EXPECT_EQ(claim(frame), 2);
        EXPECT_TRUE(account().owns(30023 + step));
        EXPECT_EQ(gingerbread(), 0);
        EXPECT_TRUE(taken().contains(frame));
    }
    begin("2027-02-01 12:00");
    EXPECT_TRUE(taken().empty());
    // On the first of February a task still pays; one day later the same claim is refused.
    EXPECT_EQ(claim(4), 1) << "for yesterday";
    hall.wait(day);
    EXPECT_EQ(claim(4), 0);
    begin("2027-12-01 12:00");
    EXPECT_TRUE(taken().empty()) << "a new Christmas";
    EXPECT_EQ(claim(6), 1);
    EXPECT_EQ(gingerbread(), 15);
}
