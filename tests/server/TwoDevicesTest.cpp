// One account on two devices, as after a copied home folder. The last one to log in has it.
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

constexpr int account = 1000, purchase = 1002, won = 1007, openedElsewhere = 1045, enterRoom = 2000,
              playerCounts = 3004;

class TwoDevices : public testing::Test {
protected:
    TwoDevices()
    {
        hall.connect(first);
        hall.ask(first, playerCounts); // one that has only logged in would be forgotten
        hall.connect(second);
    }
    int buy(Device& device, int order)
    {
        constexpr int pack = 1; // 10,000 coins
        return hall.ask(device, purchase, Record().set("value", pack).set("id", order)).code;
    }
    int win(Device& device, int id)
    {
        return hall.ask(device, won, Record().set("value", 1).set("playerCount", 2).set("id", id)).code;
    }
    // As each home screen does.
    int askForAccount(Device& device) { return hall.ask(device, account, Record().set("id", "ada")).code; }
    bool isServed(Device& device) { return hall.ask(device, playerCounts).code == 1; }

    Hall hall;
    Device first{"ada"}, second{"ada"};
};

} // namespace

TEST_F(TwoDevices, CanBothPayButOnlyOncePerOrder)
{
    EXPECT_EQ(buy(first, 7), 1);
    EXPECT_EQ(buy(second, 7), 1) << "it was reported before the folder was copied";
    EXPECT_EQ(buy(first, 8), 1);
    EXPECT_EQ(hall.coins(second), 1000 + 2 * 10000);
    for (const Device* device : {&first, &second})
        EXPECT_EQ(device->last(account).data().number("gold"), hall.coins(second));
    EXPECT_FALSE(isServed(first));
    EXPECT_TRUE(isServed(second));
}

TEST_F(TwoDevices, TheFirstGoesOnWhenTheSecondHasGone)
{
    hall.ask(second, 1011, Record().set("value", 0)); // 100 coins for a share
    hall.disconnect(second);
    first.enter(1, 4, 1, "-1");
    hall.run(0.1);
    EXPECT_EQ(first.last(enterRoom).code, 1);
    EXPECT_EQ(first.last(account).data().number("gold"), 1100);

    hall.connect(second);
    EXPECT_EQ(first.count(openedElsewhere), 2);
    EXPECT_FALSE(isServed(first));
    EXPECT_EQ(second.count(openedElsewhere), 0);
}

TEST_F(TwoDevices, TheFirstStaysOutOfTheMatchOfTheSecond)
{
    second.findMatch(1, 1);
    hall.run(1);
    hall.disconnect(second);
    EXPECT_FALSE(isServed(first)) << "the second may be back in a moment, and still waits for rivals";
    hall.connect(second);
    ASSERT_TRUE(hall.runUntil(second, 2001, 2));
    second.ask(2002);
    ASSERT_TRUE(hall.runUntil(second, 2005));
    EXPECT_EQ(askForAccount(first), 0);
    EXPECT_EQ(second.count(openedElsewhere), 0);
    hall.disconnect(second);
    EXPECT_EQ(askForAccount(first), 0);
    EXPECT_FALSE(isServed(first));
    EXPECT_EQ(buy(first, 7), 1);
    hall.connect(second);
    EXPECT_EQ(hall.ask(second, 2026, Record().set("type", 1)).code, 1);
    hall.disconnect(second);
    hall.run(200);
    EXPECT_EQ(askForAccount(first), 1);
    EXPECT_TRUE(isServed(first)) << "nobody has come back, and the match is over";
}

TEST_F(TwoDevices, TheFirstComesBackToItsOwnMatch)
{
    hall.disconnect(second);
    first.findMatch(1, 1);
    ASSERT_TRUE(hall.runUntil(first, 2001, 2));
    first.ask(2002);
    ASSERT_TRUE(hall.runUntil(first, 2005));
    hall.connect(second); // and looks around
    EXPECT_EQ(askForAccount(first), 1);
    EXPECT_EQ(hall.ask(first, 2026, Record().set("type", 1)).code, 1);

    hall.connect(second); // and goes on with the match
    hall.ask(second, 2026, Record().set("type", 2));
    second.ask(2002);
    hall.run(1);
    EXPECT_EQ(askForAccount(first), 0);
    EXPECT_EQ(second.count(openedElsewhere), 1);
}

// One device that returns from the friends' server. What it has said there last comes late.
TEST_F(TwoDevices, AnOldLineThrowsNobodyOut)
{
    hall.connect(first, true);
    hall.connect(second);
    EXPECT_EQ(askForAccount(first), 0);
    EXPECT_TRUE(isServed(second));
}

// Its clock may lag, and it has not heard of the games that the other one has won.
TEST_F(TwoDevices, NoVictoryIsTakenForAnEarlierOne)
{
    EXPECT_EQ(win(first, 1000), 0);
    EXPECT_EQ(win(second, 1060), 1);
    hall.disconnect(second);
    EXPECT_EQ(win(first, 1001), 0) << "its next id is higher";
    EXPECT_EQ(first.heard.back().command, account) << "else it would wait for one";
    EXPECT_EQ(win(first, 1061), 1);
    EXPECT_EQ(win(first, 1061), 1) << "sent again";
    EXPECT_EQ(hall.coins(first), 1000 + 2 * 500);
}

// Their programs number what they ask for independently of each other.
TEST_F(TwoDevices, NoneGetsAnAnswerMeantForTheOther)
{
    constexpr int video = 1009;
    for (int i = 0; i < 3; ++i)
        hall.ask(second, video);
    hall.disconnect(second);
    const int64_t before = hall.coins(first);
    hall.ask(first, video);
    EXPECT_GT(hall.coins(first), before);
}
