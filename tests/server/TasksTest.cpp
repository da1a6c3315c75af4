/*
 * Plays games and claims rewards as a device does, by numbered requests, and checks what the
 * server counts, pays and remembers. Each test starts with a new hall and two connected devices.
 * claim() and open() hand back just the code of the answer, while row() reads progress from the
 * server's lists. For what no request brings about here, a restart or a higher level, tests change
 * the server's own account through account().
 */
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

// Sent as "type" with 1016 and 1017.
enum List { DailyTasks = 1, Achievements = 2 };
// Sent as "type" with 1018 and 1022.
enum Period { Day = 1, Week = 2 };
enum Code { Refused = 0, Done = 1 };

class Tasks : public testing::Test {
protected:
    void SetUp() override
    {
        hall.connect(ada);
        hall.connect(ben);
    }
    // The value is the progress that the device says it has made. With 0 a claim rests on what the
    // server has counted itself.
    int claim(int list, int id, int value = 0)
    {
        return hall.ask(ada, 1017, Record().set("type", list).set("id", id).set("value", value)).code;
    }
    int open(int period, int id)
    {
        return hall.ask(ada, 1018, Record().set("type", period).set("id", id)).code;
    }
    // The row of a list, as the device gets it.
    std::pair<int, int> row(Device& device, int command, int list, int id)
    {
        for (const Fields& row : hall.ask(device, command, Record().set("type", list)).data().list("value"))
            if (row.number("id") == id)
                return {row.number("value"), row.number("received")};
        // Differs from {0, 0}, a row that is there but untouched, so a missing row can't pass for
        // one without progress.
        return {-1, -1};
    }
    // A reference into the running server: what a test assigns here counts from the next request
    // on. Ada must be connected, as the player is used without a check.
    Account& account() { return *hall.server().findPlayer(ada.accountId)->account; }

    Hall hall;
    Device ada{"ada"}, ben{"ben"};
};

} // namespace

TEST_F(Tasks, GamesCountForWhatTheyAre)
{
    constexpr int forTwo = 1, matchFor2 = 5, matchesPlayed = 41, ludoWon = 121;
    ada.findMatch(1, forTwo);
    ben.findMatch(1, forTwo);
    ASSERT_TRUE(hall.runUntil(ada, 2001, 2));
    ada.ask(2002);
    ben.ask(2002);
    ASSERT_TRUE(hall.runUntil(ada, 2005));
    // Taken before the match ends, so that the loop can wait for two more account messages,
    // counted over both devices together.
    const int before = ada.count(1000) + ben.count(1000);
    while (ada.count(1000) + ben.count(1000) < before + 2)
        hall.run(60);
    const int adaWon = row(ada, 1016, DailyTasks, matchFor2).first;
    const int benWon = row(ben, 1016, DailyTasks, matchFor2).first;
    // Either may win, so only the sum is certain: 1 + 0 or 0 + 1.
    EXPECT_EQ(adaWon + benWon, 1);
    for (auto [device, won] : {std::pair(&ada, adaWon), std::pair(&ben, benWon)}) {
        EXPECT_EQ(row(*device, 1016, Achievements, matchesPlayed).first, 1);
        EXPECT_EQ(row(*device, 1016, Achievements, ludoWon).first, won);
    }

    ada.ask(1007, Record().set("value", 1).set("playerCount", 4)); // against three computers
    ada.ask(1008, Record().set("value", 2).set("playerCount", 2));
    ada.ask(1036, Record().set("value", 1).set("playerCount", 3));
    // Task 2 wants a game against one computer. The game with four players counts for task 3
    // instead.
    EXPECT_EQ(row(ada, 1016, DailyTasks, 2).first, 0);
    EXPECT_EQ(row(ada, 1016, DailyTasks, 3).first, 1);
    EXPECT_EQ(row(ada, 1016, DailyTasks, 4).first, 1);
    EXPECT_EQ(row(ada, 1016, DailyTasks, 8).first, 0) << "it was lost";
    EXPECT_EQ(row(ada, 1016, Achievements, 61).first, 1);
}

TEST_F(Tasks, ARewardIsPaidOnce)
{
    constexpr int computerFor2 = 2, computerFor4 = 3, points = 25;
    const int64_t before = hall.coins(ada);
    // Neither a task without progress, nor an unknown id, nor an unknown list pays, even if the
    // device reports 100.
    EXPECT_EQ(claim(DailyTasks, computerFor2), Refused) << "one is asked for";
    EXPECT_EQ(claim(DailyTasks, 99, 100), Refused);
    EXPECT_EQ(claim(3, 1, 100), Refused);
    EXPECT_EQ(hall.coins(ada), before);
    EXPECT_EQ(claim(DailyTasks, computerFor2, 1), Done) << "played without a line";
    EXPECT_EQ(ada.last(1000).data().number("gold"), before + 100) << "the device hears of it first";
    EXPECT_EQ(ada.last(1000).data().number("activeDaily"), points);
    // A second claim gets the same answer but no coins: the sum stays at 100 more than before.
    EXPECT_EQ(claim(DailyTasks, computerFor2, 1), Done) << "the first answer may have been lost";
    EXPECT_EQ(hall.coins(ada), before + 100);
    EXPECT_EQ(row(ada, 1016, DailyTasks, computerFor2), std::pair(1, 1));

    // Sends the account through its stored form and back. The claim after it shows that the mark
    // of a paid reward survives this.
    rapidjson::Document file;
    file.Parse(account().stored().text().c_str());
    account() = Account::restored(Fields(file)); // the server has started again
    EXPECT_EQ(claim(DailyTasks, computerFor2, 2), Done);
    EXPECT_EQ(hall.coins(ada), before + 100);

    hall.wait(13 * 60 * 60); // midnight has passed
    EXPECT_EQ(row(ada, 1016, DailyTasks, computerFor2), std::pair(0, 0));
    EXPECT_EQ(claim(DailyTasks, computerFor2, 2), Done);
    EXPECT_EQ(claim(DailyTasks, computerFor4, 1), Done);
    // 100 from the first day, then 100 for the same task again and 150 for the one with four
    // players.
    EXPECT_EQ(hall.coins(ada), before + 350);
    // The day's points start again at midnight and the week's go on: two tasks today make 50,
    // three in the week 75.
    EXPECT_EQ(ada.last(1000).data().number("activeDaily"), 2 * points);
    EXPECT_EQ(ada.last(1000).data().number("activeWeekly"), 3 * points);
}

TEST_F(Tasks, StagesBringCoinsAndFrames)
{
    const int64_t before = hall.coins(ada);
    for (int game = 0; game < 9; ++game)
        ada.ask(1036, Record().set("value", 1).set("playerCount", 2));
    EXPECT_EQ(claim(Achievements, 31), Done);
    // Nine games have been counted and the stage needs ten. A device that reports 10 gets it.
    EXPECT_EQ(claim(Achievements, 32), Refused) << "one is missing";
    EXPECT_EQ(claim(Achievements, 32, 10), Done);
    EXPECT_EQ(hall.coins(ada), before + 600);
    EXPECT_TRUE(account().owns(20301) && account().owns(20302));
    constexpr int reachLevel5 = 151;
    EXPECT_EQ(claim(Achievements, reachLevel5, 5), Refused) << "nobody but the server knows the level";
    // Set on the server's side, after which the same claim succeeds without any value.
    account().level = 5;
    EXPECT_EQ(claim(Achievements, reachLevel5), Done);
}

TEST_F(Tasks, PointsOpenChestsOnce)
{
    constexpr int firstOfDay = 1, lastOfDay = 5, firstOfWeek = 6;
    EXPECT_EQ(open(Day, firstOfDay), Refused);
    for (int task = 1; task <= 6; ++task)
        claim(DailyTasks, task, 1);
    // Read after the tasks have paid, so that the difference below comes from chests alone.
    int64_t before = hall.coins(ada);
    // The second round is answered like the first but pays nothing, so each chest is in the sum
    // once.
    for (int time = 0; time < 2; ++time)
        for (int chest = firstOfDay; chest <= lastOfDay; ++chest)
            EXPECT_EQ(open(Day, chest), Done);
    EXPECT_EQ(hall.coins(ada), before + 50 + 100 + 200 + 300 + 500);
    // Six tasks have brought 150 points, too few for the week's first chest. Nor can it be had
    // under the day's type.
    EXPECT_EQ(open(Week, firstOfWeek), Refused);
    EXPECT_EQ(open(Day, firstOfWeek), Refused);
    hall.wait(24 * 60 * 60);
    for (int task = 1; task <= 6; ++task)
        claim(DailyTasks, task, 1);
    before = hall.coins(ada);
    EXPECT_EQ(open(Week, firstOfWeek), Done);
    EXPECT_EQ(hall.coins(ada), before + 1000);
    // Two days of 150 points make 300 for the week. The day's row shows 150 again, with its chest
    // not yet opened today.
    EXPECT_EQ(row(ada, 1022, Week, firstOfWeek), std::pair(300, 1));
    EXPECT_EQ(row(ada, 1022, Day, firstOfDay), std::pair(150, 0));
}
