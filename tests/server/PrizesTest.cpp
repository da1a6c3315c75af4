// What players get for coming back: each prize once, and not again before its time.
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

constexpr double hour = 3600, day = 24 * hour;

class PrizesTest : public testing::Test {
protected:
    PrizesTest() { hall.connect(ada); }

    // How many coins the request brings; -1 when it is refused.
    int64_t gain(int command, const Record& data = {})
    {
        // A refusal must leave the coins alone, and -1 - gained shows it when it does not: 100
        // coins paid with a refusal give -101. The device's last account must agree as well, so a
        // prize has to be followed by a fresh 1000.
        const int64_t before = hall.coins(ada);
        const int code = hall.ask(ada, command, data).code;
        const int64_t gained = hall.coins(ada) - before;
        EXPECT_EQ(ada.last(1000).data().number("gold"), hall.coins(ada)) << "the device knows";
        return code == 1 ? gained : -1 - gained;
    }
    // Here 0 means accepted without coins, which is what a repeated claim gets.
    int64_t checkIn(int number) { return gain(1020, Record().set("id", number)); }
    int64_t spin(int kind) { return gain(1003, Record().set("value", kind)); }
    // Reads the account as the device last heard it, which may be older than the server's.
    int account(const char* key) { return ada.last(1000).data().number(key); }

    Hall hall;
    Device ada{"ada"};
};

} // namespace

TEST_F(PrizesTest, CheckInBringsEachDayOnceHoweverOftenItIsClaimed)
{
    // Days 1 to 7 pay 100 to 700, then the row begins again at 1. The type counts the days already
    // taken, hence number - 1.
    for (int number : {1, 2, 3, 4, 5, 6, 7, 1, 2}) {
        const Fields days = hall.ask(ada, 1019).data();
        EXPECT_EQ(days.number("type"), number - 1);
        EXPECT_EQ(days.number("canReceive"), 1);
        EXPECT_EQ(days.list("value")[number - 1].number("received"), 0);
        EXPECT_EQ(checkIn(number + 1), -1) << "not yet";
        EXPECT_EQ(checkIn(number), number * 100);
        EXPECT_EQ(checkIn(number), 0) << "the answer may have been lost";
        EXPECT_EQ(checkIn(number + 1), -1) << "tomorrow";
        EXPECT_EQ(hall.ask(ada, 1019).data().number("canReceive"), 0);
        // Five days pass after the third claim, and the next round still finds day 4 open.
        hall.wait(number == 3 ? 5 * day : day); // a missed day costs nothing
    }
}

TEST_F(PrizesTest, ThreeWeeksOfCheckInBringTwoFrames)
{
    const Account& account = *hall.server().findPlayer(ada.accountId)->account;
    // Entry 6 is the seventh day, and its reward2 is the frame of this week, or 0 when both have
    // been given.
    const auto shownFrame = [this] { return hall.ask(ada, 1019).data().list("value")[6].number("reward2"); };
    for (const int frame : {30001, 30002, 0}) {
        for (int number = 1; number <= 7; ++number) {
            EXPECT_EQ(shownFrame(), frame);
            checkIn(number);
            // The frame comes with the seventh claim and not before. For frame 0 the right side is
            // false, so nothing may be owned under that number.
            EXPECT_EQ(account.owns(frame), frame && number == 7);
            // There is no wait after the seventh claim: that same day must still show this week's
            // frame, and only the day after turns to the next.
            if (number < 7)
                hall.wait(day);
        }
        EXPECT_EQ(shownFrame(), frame) << "it has been this one";
        hall.wait(day);
    }
}

TEST_F(PrizesTest, WheelTurnsEveryThreeHoursAndForFiveVideosADay)
{
    const std::vector<int>& wheel = hall.server().world.tables.wheel;
    for (int i = 0; i < 4; ++i) {
        EXPECT_EQ(account("lottReward"), 0);
        const int64_t coins = spin(1);
        // The answer counts the fields of the wheel from 1, the table from 0.
        EXPECT_EQ(coins, wheel.at(ada.last(1003).data().number("value") - 1));
        EXPECT_EQ(spin(1), -1);
        EXPECT_EQ(account("lottReward"), 1);
        hall.wait(2.9 * hour);
        EXPECT_EQ(spin(1), -1);
        hall.wait(0.1 * hour);
        // Fetches the account again, so that lottReward reads 0 when the next round begins.
        hall.ask(ada, 1000, Record().set("id", "ada"));
    }
    // Kind 2 has its own count of five a day, apart from the three hours of kind 1.
    for (int left = 5; left > 0; --left) {
        EXPECT_EQ(hall.ask(ada, 1040, Record().set("type", 1)).data().number("value"), left);
        EXPECT_GT(spin(2), 0);
    }
    EXPECT_EQ(spin(2), -1);
    hall.wait(day);
    EXPECT_GT(spin(2), 0);
}

TEST_F(PrizesTest, VideosSharesAndGiftsComeBackInTheirTime)
{
    const Record shared = Record().set("value", 0), doubled = Record().set("value", 1);
    const Record wakeUp = Record().set("type", 1), storeAccount = Record().set("type", 2);
    struct Step {
        int command;
        Record data;
        int64_t coins;
    };
    // The order matters: 1009 and 1010 climb one ladder of 100, 150, 200, 250 and 300, whichever
    // of them asks. A -1 marks what is used up for now.
    const std::vector<Step> today = {{1001, {}, 200}, {1001, {}, -1}, {1009, {}, 100}, {1010, {}, 150},
        {1010, {}, 200}, {1010, {}, 250}, {1009, {}, 300}, {1010, {}, -1}, {1028, wakeUp, 500},
        {1028, wakeUp, -1}};
    const auto play = [&](const std::vector<Step>& steps) {
        for (const auto& [command, data, coins] : steps)
            EXPECT_EQ(gain(command, data), coins) << command << " " << data.text();
    };
    play(today);
    play({{1028, storeAccount, 1000}, {1028, storeAccount, -1}});
    // The doubling goes out first and pays nothing before its share. Sent again twice under its
    // old number, it brings 100 once, so each of the day's three shares comes to 200.
    for (int left = 3; left > 0; --left) {
        const int64_t before = hall.coins(ada);
        ada.ask(1011, doubled); // it overtakes its share
        const std::string early = ada.lastRequest;
        ada.ask(1011, shared);
        hall.run(0.1);
        EXPECT_EQ(hall.coins(ada), before + 100);
        for (int i = 0; i < 2; ++i)
            ada.send(early);
        hall.run(0.1);
        EXPECT_EQ(hall.coins(ada), before + 200);
        EXPECT_EQ(account("shareReward"), left - 1);
    }
    const int answers = ada.count(1011);
    ada.ask(1011, doubled); // without a share: who asks until he is answered must not do so for ever
    ada.send(ada.lastRequest);
    hall.run(0.1);
    // One answer for the two sends is enough to stop a device that keeps asking.
    EXPECT_EQ(ada.count(1011), answers + 1);
    // After an hour the ladder starts again at 100.
    hall.wait(hour);
    EXPECT_EQ(gain(1009), 100);
    hall.wait(day);
    play(today);
    // The 1000 coins for type 2 come once and are still refused on a later day, unlike the rest of
    // the list.
    play({{1028, storeAccount, -1}});
}

// Its answer was lost, and perhaps the line with it.
TEST_F(PrizesTest, WhatIsAskedAgainUnderItsNumberIsDoneOnce)
{
    const Record shared = Record().set("value", 0);
    EXPECT_EQ(gain(1011, shared), 100);
    const std::string request = ada.lastRequest;
    const int64_t coins = hall.coins(ada);
    // Each repeat gets its answer, so the device can stop asking, but the coins stay as they were.
    // The second round does the same over a new line.
    for (int answers = 2; answers < 4; ++answers) {
        ada.send(request);
        hall.run(0.1);
        EXPECT_EQ(ada.count(1011), answers);
        EXPECT_EQ(hall.coins(ada), coins);
        hall.disconnect(ada);
        hall.connect(ada);
    }
    Device anew{"ada"}; // the program has started again: its numbers, too
    hall.connect(anew);
    hall.ask(anew, 1011, shared);
    // Both requests are the same text, yet this one is a new wish and is paid, so the number alone
    // must not decide what counts as a repeat.
    EXPECT_EQ(anew.lastRequest, request);
    EXPECT_EQ(hall.coins(anew), coins + 100);
}

// Answers take room: those of a player who has stayed away for a whole day go.
TEST_F(PrizesTest, WhatWasAnsweredIsRememberedOverNight)
{
    gain(1011, Record().set("value", 0));
    const std::string request = ada.lastRequest;
    const int64_t coins = hall.coins(ada);
    // After one night the repeat is still known and brings nothing. After two the answer is
    // forgotten, and the same text is paid like a new request.
    for (const auto& [nights, more] : {std::pair(1, 0), std::pair(2, 100)}) {
        hall.disconnect(ada);
        hall.wait(nights * day);
        hall.connect(ada);
        ada.send(request);
        hall.run(0.1);
        EXPECT_EQ(hall.coins(ada), coins + more) << nights;
    }
}
