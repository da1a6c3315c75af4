// The festival, day by day, from the first one to the last.
#include "Festival.h"
#include "Hall.h"

#include <gtest/gtest.h>
#include <set>

namespace {

constexpr double minute = 60, day = 24 * 60 * minute;

class FestivalTest : public testing::Test {
protected:
    void begin(const char* moment)
    {
        const double start = hall.server().world.timers.now();
        calendar::follow([this, start, begin = calendar::read(moment)] {
            return begin + static_cast<int64_t>(hall.server().world.timers.now() - start);
        });
        // Connected only after the calendar is set, so that they log in on the chosen date.
        for (Device* device : {&ada, &ben})
            hall.connect(*device, true);
    }

    // A friends' game. Whoever stays until the end gets a ticket.
    void playTogether()
    {
        const int quick4 = 10;
        // Ada opens the room, and the answer to her request carries the code with which Ben joins.
        // The short runs let each answer arrive before it is needed.
        ada.enter(1, 4, quick4, "-1");
        hall.run(0.1);
        ben.enter(1, 4, quick4, ada.last(2000).data().text("roomCode"));
        hall.run(0.1);
        ada.ask(2022);
        ASSERT_TRUE(hall.runUntil(ada, 2022, ada.count(2022) + 1, 10));
        // Counted before the game begins: the next account message marks its end. A failed ASSERT
        // leaves only this helper, not the test that called it.
        const int before = ada.count(1000);
        ada.ask(2002);
        ben.ask(2002);
        ASSERT_TRUE(hall.runUntil(ada, 1000, before + 1));
    }
    const Message& festival(const std::string& account = "")
    {
        return hall.ask(ada, 4006, Record().set("value", account));
    }
    bool isSwitchOn()
    {
        // The switch is counted from 1, the list from 0.
        constexpr int festivalSwitch = 35;
        return hall.ask(ada, 8000).data().list("value").at(festivalSwitch - 1).number("value") == 1;
    }

    Account& account(const Device& device) { return *hall.server().findPlayer(device.accountId)->account; }

    Hall hall;
    Device ada{"ada"}, ben{"ben"};
};

} // namespace

TEST_F(FestivalTest, EveryDrawHasItsWinnersAlsoTheLastOne)
{
    begin("2026-09-30 19:00");
    EXPECT_FALSE(isSwitchOn());
    EXPECT_EQ(festival().code, 0);
    hall.wait(day);
    int total = 0;
    for (int date = 1; date <= 14; ++date) {
        SCOPED_TRACE(date);
        EXPECT_TRUE(isSwitchOn());
        // The first day's tickets are earned in a game; on the other days they are handed out
        // directly, which spares thirteen games.
        if (date == 1)
            playTogether();
        else
            for (const Device* device : {&ada, &ben})
                account(*device).lots.receiveTicket(today());
        EXPECT_EQ(festival().data().number("myTicket"), 1);
        // Only Ada and Ben hold tickets here, yet 52 take part and six different winners are
        // drawn.
        EXPECT_EQ(festival().data().number("attendess"), 52);
        // todayStart is the moment of the draw. Half a minute before it the answer has code 2,
        // half a minute after it code 1 with the winners.
        const double untilDraw = festival().data().number("todayStart") - calendar::now();
        hall.wait(untilDraw - 0.5 * minute);
        EXPECT_EQ(festival().code, 2);
        hall.wait(minute);
        ASSERT_EQ(festival().code, 1);
        const Fields record = festival().data();
        std::set<std::string> names;
        const auto winners = record.list("winnerslist");
        ASSERT_EQ(winners.size(), 6u);
        for (int place = 1; place <= 6; ++place) {
            names.insert(winners[place - 1].text("id"));
            EXPECT_EQ(winners[place - 1].number("rank"), place);
        }
        EXPECT_EQ(names.size(), 6u) << "nobody wins twice";
        EXPECT_GE(record.number("myNowPrize"), 10);
        total += record.number("myNowPrize");
        // Ada wins in every draw, so her total grows daily and her list of draws is as long as the
        // date.
        EXPECT_EQ(record.number("myTotalPrize"), total);
        EXPECT_EQ(record.list("myWinners").size(), size_t(date));
        // Goes to 19:00 of the next day, whatever time the game and the draw have taken. After the
        // fourteenth round it is October 15.
        hall.wait(day - (calendar::now() - calendar::at(today(), 19)));
    }
    EXPECT_EQ(festival().data().list("winnerslist").size(), 6u) << "the day after";
    playTogether();
    EXPECT_EQ(festival().data().number("myTicket"), 0) << "no draw comes any more";
    hall.wait(day);
    EXPECT_FALSE(isSwitchOn());
    EXPECT_EQ(festival().code, 0);
}

TEST_F(FestivalTest, TheFirstPayoutAccountStays)
{
    begin("2026-10-05 12:00");
    // A blank is not kept as an account, so the next value still counts as the first.
    EXPECT_EQ(festival(" ").data().text("paytmAccount"), "");
    EXPECT_EQ(festival("98765").data().text("paytmAccount"), "98765");
    EXPECT_EQ(festival("12345").data().text("paytmAccount"), "98765");
}

TEST_F(FestivalTest, IsToldOnItsFirstDay)
{
    begin("2026-09-30 20:30");
    account(ada).level = 2;
    EXPECT_EQ(hall.ask(ada, 1043).code, 0);
    // Four hours after 20:30 it is 00:30 on October 1.
    hall.wait(4 * 60 * minute);
    EXPECT_EQ(hall.ask(ada, 1043).code, 1);
}

TEST_F(FestivalTest, WhoStaysGetsATicketOnceSomebodyIsHome)
{
    begin("2026-10-05 12:00");
    Device cleo{"cleo"}, dan{"dan"};
    const std::vector everybody{&ada, &ben, &cleo, &dan};
    for (Device* device : {&cleo, &dan})
        hall.connect(*device, true);
    struct Game {
        std::size_t players, leave;
        int tickets;
    };
    // Whoever leaves gets nothing. With 3 players and 2 leaving, one remains alone and the game
    // ends with nobody home, so he gets no ticket either; with 4 and 2, two play on and both get
    // one.
    for (const auto& [players, leave, tickets] : {Game{3, 1, 1}, {4, 1, 1}, {4, 2, 1}, {3, 2, 0}}) {
        SCOPED_TRACE(testing::Message() << leave << " of " << players << " leave");
        const std::vector friends(everybody.begin(), everybody.begin() + long(players));
        for (Device* device : friends) {
            // Tickets from the round before would spoil the count.
            account(*device).lots = {};
            // All name the same code and so meet at one table, without asking Ada for hers.
            device->enter(1, 4, int(players), "4711", 2);
        }
        hall.run(1);
        for (Device* device : friends)
            device->ask(2002);
        ASSERT_TRUE(hall.runUntil(ada, 2005, ada.count(2005) + 1));
        for (std::size_t i = 0; i < players; ++i)
            if (i >= players - leave)
                friends[i]->ask(3002);
        // Tickets are checked once no Ludo player is left at a table.
        while (hall.server().rooms.countPlayers(GameType::Ludo, true))
            hall.run(1);
        for (std::size_t i = 0; i < players; ++i)
            EXPECT_EQ(account(*friends[i]).lots.ticketsFor(today()), i < players - leave ? tickets : 0);
    }
}
