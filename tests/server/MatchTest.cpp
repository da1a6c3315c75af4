/*
 * Drives matches through a Hall that holds the server, with Device objects as the players; run()
 * and runUntil() let the match go on, and what a device has heard is then checked by command
 * number. A match goes from the search (2000) over the seats (2001) and the player's 2002 to turns
 * (2005) and throws (2006). Searching needs 100 coins, which are gone by the first turn, so 1000
 * become 900, and the winner of two gets 190. The TwoPeople tests start with begin() and then
 * disturb the match.
 */
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

constexpr int quick2 = 1, quick4 = 10;

TEST(QuickMatch, FillsUpAndPlaysToTheEnd)
{
    struct Game {
        int type, room, flyType, players;
        // Prizes that may come on top of the 900 left after the stake. Luck decides the match, so
        // the test accepts either of them, or 0.
        int64_t first, second;
    };
    const Game games[] = {{1, quick2, 1, 2, 190, 0}, {1, quick4, 1, 4, 280, 90}, {1, quick4, 2, 4, 280, 90},
        {2, quick2, 1, 2, 190, 0}};
    for (const Game& game : games) {
        Hall hall;
        Device ada("ada");
        hall.connect(ada);
        ada.enter(game.type, 3, game.room, "", game.flyType);
        hall.run(4);
        EXPECT_EQ(ada.last(2000).code, 1);
        // After 4 the search is accepted but nobody sits yet; 2 later the table is full, with one
        // 2001 for each player, ada among them.
        EXPECT_EQ(ada.count(2001), 0);
        hall.run(2);
        EXPECT_EQ(ada.count(2001), game.players);
        ada.ask(2002);
        ASSERT_TRUE(hall.runUntil(ada, 2005));
        EXPECT_EQ(hall.coins(ada), 900);
        int logins = ada.count(1000);
        // The account (1000) is sent again when the match is over, so one more than before marks
        // the end.
        ASSERT_TRUE(hall.runUntil(ada, 1000, logins + 1)) << "The match never ended";
        int64_t won = hall.coins(ada) - 900;
        EXPECT_TRUE(won == game.first || won == game.second || won == 0) << won;
        EXPECT_EQ(ada.last(1000).data().number("gold"), hall.coins(ada));
    }
}

TEST(QuickMatch, SeatsRivalsOfThePlayersLevel)
{
    for (int level : {1, 7, 100}) {
        constexpr int best = 12;
        Hall hall;
        Device ada("ada");
        hall.connect(ada);
        hall.server().findPlayer(ada.accountId)->account->level = level;
        ada.findMatch(1, quick2);
        ASSERT_TRUE(hall.runUntil(ada, 2001, 2));
        for (const Message& message : ada.heard)
            if (message.command == 2001 && message.data().text("id") != ada.accountId) {
                // Rivals follow the player's level only up to 12: 1 gives 1, 7 gives 7, and 100
                // gives 12.
                EXPECT_EQ(message.data().number("level"), std::min(level, best));
            }
    }
}

// Else the others "always get their six at once". The server's luck is the same in each run.
TEST(QuickMatch, LetsRobotsWaitForTheirSixAsLongAsPeople)
{
    constexpr int matches = 200, robots = 3, six = 6;
    Hall hall;
    Device ada("ada");
    hall.connect(ada);
    // Enough for 200 stakes of 100, so that no search is refused halfway.
    hall.server().findPlayer(ada.accountId)->account->gold = 1'000'000;
    int atOnce = 0, mostMisses = 0;
    for (int match = 0; match < matches; ++match) {
        ada.heard.clear();
        ada.findMatch(1, quick4);
        ASSERT_TRUE(hall.runUntil(ada, 2001, 4));
        ada.ask(2002);
        std::map<int, int> misses, hits;
        // The index lives outside the inner loop, so each message is counted once while run(1)
        // adds new ones. The loop ends as soon as all three robots have thrown a six.
        for (size_t read = 0; hits.size() < robots; hall.run(1))
            for (; read < ada.heard.size(); ++read) {
                if (ada.heard[read].command != 2006)
                    continue;
                const Fields thrown = ada.heard[read].data();
                const int player = thrown.number("playerNum");
                // Only the throws up to a robot's first six count; later ones say nothing about
                // how long it waited for it.
                if (player == ada.number || hits.contains(player))
                    continue;
                if (thrown.number("point") == six)
                    hits[player] = misses[player];
                else
                    mostMisses = std::max(mostMisses, ++misses[player]);
            }
        for (const auto& [player, missed] : hits)
            atOnce += missed == 0;
        // Leaving frees ada for the next search without playing the match out.
        ada.ask(3002);
        hall.run(0.1);
    }
    // 200 matches with 3 robots give 600 first throws; a quarter of them is 150, and 100 to 200
    // pass.
    EXPECT_NEAR(atOnce, matches * robots / 4, 50);
    EXPECT_LE(mostMisses, 9) << "the tenth throw is certain";
}

TEST(QuickMatch, CostsWhatItSays)
{
    Hall hall;
    Device ada("ada");
    hall.connect(ada);
    // One coin short of the stake: the search gets code 2, and even after 10 nobody is seated.
    hall.server().findPlayer(ada.accountId)->account->gold = 99;
    ada.findMatch(1, quick2);
    hall.run(10);
    EXPECT_EQ(ada.last(2000).code, 2);
    EXPECT_EQ(ada.last(1029).code, 0);
    EXPECT_EQ(ada.count(2001), 0);
}

TEST(QuickMatch, KeepsTheStakeOfWhoeverWaits)
{
    constexpr int goldenCrown = 40001, price = 10000, cost = 100, tooFewCoins = 2;
    Hall hall;
    Device ada("ada");
    hall.connect(ada);
    Account& account = *hall.server().findPlayer(ada.accountId)->account;
    // 10099 coins would pay for the crown at 10000, but 100 of them are wanted for the stake, so
    // the purchase falls one coin short.
    account.gold = price + cost - 1;
    ada.findMatch(1, quick2);
    ada.ask(1021, Record().set("id", goldenCrown));
    ASSERT_TRUE(hall.runUntil(ada, 2001, 2));
    EXPECT_FALSE(account.owns(goldenCrown));
    ada.ask(2002);
    ASSERT_TRUE(hall.runUntil(ada, 2003));
    // Exactly the stake is left, so a gift is refused. The higher sum must be back before the
    // first turn, when the stake goes: 10099 - 100 = 9999.
    account.gold = cost;
    EXPECT_EQ(hall.ask(ada, 3000, Record().set("toPlayerNum", 1).set("giftId", 1)).code, tooFewCoins);
    account.gold = price + cost - 1;
    ASSERT_TRUE(hall.runUntil(ada, 2005));
    EXPECT_EQ(account.gold, price - 1);
    account.gold = price;
    ada.ask(1021, Record().set("id", goldenCrown)); // the stake is paid: the rest may be spent
    hall.run(0.1);
    EXPECT_TRUE(account.owns(goldenCrown));
}

TEST(QuickMatch, SeatsTwoWhoAskForTheSame)
{
    Hall hall;
    Device ada("ada"), ben("ben"), cleo("cleo");
    for (Device* device : {&ada, &ben, &cleo})
        hall.connect(*device);
    // Cleo asks first and for the same room, but for the other game type, so she must not get a
    // seat beside either of them.
    cleo.findMatch(2, quick2);
    ada.findMatch(1, quick2);
    ben.findMatch(1, quick2);
    hall.run(1);
    EXPECT_EQ(ada.count(2001), 2);
    EXPECT_EQ(ada.number + ben.number, 4) << "Two players are 1 and 3";
    EXPECT_EQ(cleo.count(2001), 0);
}

// Two people in a Ludo match that has begun.
class TwoPeople : public testing::Test {
protected:
    // Seats the two within 1, before robots fill the table, which takes more than 4. Both then
    // send 2002, and the first 2005 opens the play.
    void begin(int type)
    {
        for (Device* device : {&ada, &ben}) {
            hall.connect(*device);
            device->findMatch(type, quick2);
        }
        hall.run(1);
        ada.ask(2002);
        ben.ask(2002);
        ASSERT_TRUE(hall.runUntil(ada, 2005));
    }

    Hall hall;
    Device ada{"ada"}, ben{"ben"};
};

TEST_F(TwoPeople, TheServerPlaysForASleeper)
{
    begin(1);
    ada.reacts = false;
    ASSERT_TRUE(hall.runUntil(ada, 2018));
    EXPECT_EQ(ada.last(2018).data().number("playerNum"), ada.number);
    int logins = ada.count(1000);
    EXPECT_TRUE(hall.runUntil(ada, 1000, logins + 1)) << "The match never ended";
    // 2014 names a player who is out, as after leaving. In this game the server's throws keep a
    // sleeper in until the end.
    EXPECT_EQ(ada.count(2014), 0);
}

TEST_F(TwoPeople, AThrowInTheLastMomentOfTheRingCounts)
{
    constexpr double ring = 15, line = 0.6;
    begin(1);
    ada.reacts = false;
    // The turn is noticed up to 0.2 late, so the throw arrives about 15.6 to 15.8 after it began
    // and must still count as ada's own, without a 2018.
    while (ada.last(2005).data().number("value") != ada.number)
        hall.run(0.2);
    hall.run(ring + line);
    ada.ask(2006, Record().set("value", 1));
    hall.run(0.1);
    EXPECT_EQ(ada.count(2018), 0);
    EXPECT_EQ(ada.last(2006).data().number("playerNum"), ada.number);
}

TEST_F(TwoPeople, WhoLooksAwayDuringTheOthersTurnSeesTheTrueBoard)
{
    for (const int game : {1, 2}) {
        SCOPED_TRACE(game);
        begin(game);
        for (int turn = 0; turn < 8; ++turn) {
            do
                ASSERT_TRUE(hall.runUntil(ada, 2006, ada.count(2006) + 1));
            while (ada.last(2006).data().number("playerNum") != ben.number);
            // Ada looks away right after ben has thrown; when the next turn comes, her board must
            // still match his.
            ada.ask(1014, Record().set("value", 2));
        }
        ASSERT_TRUE(hall.runUntil(ada, 2005, ada.count(2005) + 1));
        hall.run(0);
        for (const Device* player : {&ada, &ben})
            EXPECT_EQ(ada.board->at(player->number, 1), ben.board->at(player->number, 1));
        EXPECT_EQ(hall.server().world.refusedReports, 0);
        // Both leave and forget what they heard, or begin() would take a 2005 of the first match
        // for one of the second.
        for (Device* device : {&ada, &ben}) {
            device->ask(3002);
            hall.run(0.1);
            hall.disconnect(*device);
            device->heard.clear();
        }
    }
}

TEST_F(TwoPeople, ASleeperLosesItsChancesInSnakes)
{
    begin(2);
    ada.reacts = false;
    ASSERT_TRUE(hall.runUntil(ada, 2014));
    // Three 2013 come before ada is out, and ben is paid as the winner: 1000 - 100 + 190.
    EXPECT_EQ(ada.count(2013), 3);
    EXPECT_EQ(ada.last(2014).data().number("value"), ada.number);
    EXPECT_EQ(hall.coins(ben), 900 + 190);
}

TEST_F(TwoPeople, WhoeverLeavesLoses)
{
    begin(1);
    ada.ask(3002);
    hall.run(1);
    EXPECT_EQ(ben.last(2014).data().number("value"), ada.number);
    EXPECT_EQ(hall.coins(ben), 900 + 190);
    EXPECT_EQ(hall.coins(ada), 900);
    EXPECT_EQ(ben.last(1000).data().number("matchFlyWin"), 1);
}

TEST_F(TwoPeople, ComesBackAfterALostLine)
{
    begin(1);
    hall.run(60);
    hall.disconnect(ada);
    hall.run(40);
    // Counted before she returns, since 2019 must bring exactly one board (2023) and then further
    // turns. Ben's pawns are compared because they may have moved while she was away.
    int boards = ada.count(2023), turns = ada.count(2005);
    hall.connect(ada);
    ada.ask(2019, Record().set("id", "").set("type", 1));
    hall.run(30);
    ASSERT_EQ(ada.count(2023), boards + 1);
    EXPECT_GT(ada.count(2005), turns);
    for (int pawn = 1; pawn <= 4; ++pawn)
        EXPECT_EQ(ada.board->at(ben.number, pawn), ben.board->at(ben.number, pawn));
}

TEST_F(TwoPeople, ALostLineDoesNotUndoAThrow)
{
    begin(1);
    do
        ASSERT_TRUE(hall.runUntil(ada, 2006, ada.count(2006) + 1));
    while (ada.last(2006).data().number("playerNum") != ada.number);
    // Ben's turns are counted here: if ada's return began a new turn, the count would have risen
    // by the time her old throw is repeated.
    const int point = ada.last(2006).data().number("point"), turns = ben.count(2005);
    hall.disconnect(ada);
    hall.connect(ada);
    ada.ask(2019, Record().set("id", "").set("type", 1));
    ASSERT_TRUE(hall.runUntil(ada, 2006, ada.count(2006) + 1));
    EXPECT_EQ(ada.last(2006).data().number("playerNum"), ada.number);
    EXPECT_EQ(ada.last(2006).data().number("point"), point);
    EXPECT_EQ(ben.count(2005), turns);
    EXPECT_TRUE(hall.runUntil(ben, 2005, turns + 1)) << "the match goes on";
}

TEST_F(TwoPeople, ComesBackAfterTheAppHasStartedAgain)
{
    begin(1);
    hall.run(60);
    hall.disconnect(ada);
    // A new Device knows neither the match nor its number in it. 2026 gives it both, and after its
    // 2002 come one 2003 and further turns.
    Device again("ada");
    hall.connect(again);
    again.ask(2026, Record().set("type", 1));
    hall.run(0.1);
    ASSERT_EQ(again.last(2026).code, 1);
    EXPECT_EQ(again.last(2026).data().list("value").size(), 2u);
    EXPECT_EQ(again.number, ada.number);
    again.ask(2002);
    hall.run(30);
    EXPECT_EQ(again.count(2003), 1);
    EXPECT_GT(again.count(2005), 0);
    for (int pawn = 1; pawn <= 4; ++pawn)
        EXPECT_EQ(again.board->at(ben.number, pawn), ben.board->at(ben.number, pawn));
}

TEST_F(TwoPeople, PlaysOnTheDeviceThatLoggedInLast)
{
    begin(1);
    hall.run(60);
    Device other("ada");
    hall.connect(other);
    EXPECT_EQ(ada.last(1045).code, 1);
    // The old line stays open, but the match now belongs to the other device: ada hears no more
    // turns, and a search from her gets code 0. When she logs in again it turns round, and the
    // other one is told with 1045.
    const int turns = ada.count(2005);
    ada.ask(2000, Record().set("gameType", 2).set("gameMode", 3).set("roomId", quick2));
    other.ask(2026, Record().set("type", 1));
    hall.run(0.1);
    EXPECT_EQ(ada.last(2000).code, 0);
    ASSERT_EQ(other.last(2026).code, 1);
    other.ask(2002);
    hall.run(30);
    EXPECT_EQ(ada.count(2005), turns);
    for (int pawn = 1; pawn <= 4; ++pawn)
        EXPECT_EQ(other.board->at(ben.number, pawn), ben.board->at(ben.number, pawn));
    ada.login();
    hall.run(0.1);
    EXPECT_EQ(other.last(1045).code, 1);
}

TEST_F(TwoPeople, StaysAwayForGood)
{
    begin(1);
    hall.disconnect(ada);
    // The match does not wait for ada for ever: when she stays away, ben hears 2014 and gets the
    // prize of 190.
    ASSERT_TRUE(hall.runUntil(ben, 2014, 1, 200));
    EXPECT_EQ(hall.coins(ben), 900 + 190);
}

} // namespace
