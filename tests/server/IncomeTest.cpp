// What somebody earns who comes back every day.
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

constexpr int secondsOfDay = 24 * 60 * 60, leastOfDay = 500;

// The reports are only queued here. The first hall.ask() of claimAllTasks() delivers them ahead of
// its own request, so they count for the tasks.
void playTwoAgainstTheComputer(Hall& hall, Device& ada, Device&)
{
    for (int reported : {1007, 1008}) // won, lost
        ada.ask(reported, Record().set("value", 1).set("playerCount", 2));
}

void playFiveOnline(Hall& hall, Device& ada, Device& rival)
{
    constexpr int ludo = 1, stakeOf100 = 1, ready = 2002, turn = 2005, leave = 3002;
    // Two won and three lost. Whoever leaves after the first turn loses, so no match has to be
    // played to its end.
    for (bool isWon : {true, false, true, false, false}) {
        const int before = ada.count(turn);
        for (Device* device : {&ada, &rival})
            device->findMatch(ludo, stakeOf100);
        hall.run(1);
        for (Device* device : {&ada, &rival})
            device->ask(ready);
        // count() covers all the device has ever heard, hence the number from before the match.
        ASSERT_TRUE(hall.runUntil(ada, turn, before + 1));
        (isWon ? rival : ada).ask(leave);
        hall.run(1);
    }
}

void claimAllTasks(Hall& hall, Device& ada)
{
    constexpr int tasks = 1;
    std::vector<int> rows;
    for (const Fields& row : hall.ask(ada, 1016, Record().set("type", tasks)).data().list("value"))
        rows.push_back(row.number("id"));
    for (int id : rows) // those that are not done are refused
        ada.ask(1017, Record().set("type", tasks).set("id", id));
    // Delivers the claims without letting time pass, so the rewards are booked before the coins
    // are read.
    hall.run(0);
}

// Two weeks. The daily coins are left out.
void expectGoodIncome(const std::function<void(Hall&, Device&, Device& rival)>& playADay)
{
    constexpr int week = 2, firstChest = 6, opened = 1;
    Hall hall; // on a Monday
    Device ada{"ada"}, rival{"rival"};
    for (Device* device : {&ada, &rival})
        hall.connect(*device);
    // Enough for the stakes of all fourteen days.
    hall.server().findPlayer(rival.accountId)->account->gold = 1'000'000;
    for (int day = 1; day <= 14; ++day) {
        hall.ask(ada, 1001);
        const int64_t before = hall.coins(ada);
        playADay(hall, ada, rival);
        claimAllTasks(hall, ada);
        EXPECT_GE(hall.coins(ada) - before, leastOfDay) << "on day " << day;
        // Days 7 and 14 are Sundays, the last chance to open the week's chest. Its reward comes
        // after the day's coins were compared and can't help a poor day.
        if (day % 7 == 0) {
            EXPECT_EQ(hall.ask(ada, 1018, Record().set("type", week).set("id", firstChest)).code, opened);
        }
        hall.wait(secondsOfDay);
    }
}

} // namespace

TEST(Income, OfTwoGamesADayAgainstTheComputerIsWorthComingBackFor)
{
    expectGoodIncome(playTwoAgainstTheComputer);
}

TEST(Income, OfFiveOnlineMatchesADayIsWorthComingBackFor) { expectGoodIncome(playFiveOnline); }
