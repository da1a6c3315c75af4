/*
 * Plays rooms of friends and the lists of buddies message by message, with three devices that a
 * Hall connects as lines of the friends' server. The helpers send a request, let 0.1 s pass and
 * read the device's last answer, so each step of a test sees what the server made of the one
 * before. Ada owns the rooms that openRoom() opens, and the others come in by the code it returns.
 */
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

constexpr int quick4 = 10;

class Friends : public testing::Test {
protected:
    void SetUp() override
    {
        for (Device* device : {&ada, &ben, &cleo})
            hall.connect(*device, true);
    }
    // The 4 says that the device comes to a room of friends. In these tests the code 1 lets it in
    // and 3 turns it away.
    int answerTo(Device& device, int gameType, int room, const std::string& code)
    {
        device.enter(gameType, 4, room, code);
        hall.run(0.1);
        return device.last(2000).code;
    }
    // The code "-1" asks for a new room, and the answer brings the one that the others must enter.
    std::string openRoom(int gameType, int room)
    {
        EXPECT_EQ(answerTo(ada, gameType, room, "-1"), 1);
        return ada.last(2000).data().text("roomCode");
    }
    // The wishes as the tests use them: 1 asks, 2 ends it, 3 accepts and 4 declines. The answer is
    // 0 if the wish is refused.
    int change(Device& device, int wish, const Device& other)
    {
        device.ask(1032, Record().set("id", other.accountId).set("type", wish));
        hall.run(0.1);
        return device.last(1032).code;
    }
    // Type 2 holds the buddies and those whom the device has asked itself, told apart by isFriend.
    // Type 3 holds those who wait for its answer.
    std::vector<std::string> list(Device& device, int type)
    {
        device.ask(1031, Record().set("type", type));
        hall.run(0.1);
        std::vector<std::string> names;
        for (const Fields& other : device.last(1031).data().list("value"))
            names.push_back(other.text("name"));
        return names;
    }

    Hall hall;
    Device ada{"ada"}, ben{"ben"}, cleo{"cleo"};
};

using Names = std::vector<std::string>;

TEST_F(Friends, GatherStartAndSettle)
{
    const std::string code = openRoom(1, quick4);
    EXPECT_EQ(code.size(), 4u);

    cleo.enter(2, 4, 1, code); // the room is for the other game
    hall.run(0.1);
    EXPECT_EQ(cleo.last(2000).code, 3);
    EXPECT_EQ(cleo.last(1029).code, 0);

    cleo.enter(1, 4, quick4, code);
    hall.run(0.1);
    ben.enter(1, 4, quick4, code);
    hall.run(0.1);
    EXPECT_EQ(ada.count(2001), 3);
    EXPECT_EQ(ben.count(2001), 3);

    ada.ask(2021); // the owner goes, so the next one may start
    hall.run(0.1);
    EXPECT_EQ(ada.last(2021).code, 6);
    EXPECT_EQ(ben.last(2021).data().list("value").size(), 2u);
    cleo.ask(2022);
    // Ben came only a moment ago, so the start takes between four and five seconds.
    hall.run(4);
    EXPECT_EQ(ben.count(2022), 0) << "he may still read what it costs";
    hall.run(1);
    ASSERT_EQ(ben.count(2022), 1);
    EXPECT_EQ(cleo.number, 1);
    EXPECT_EQ(ben.number, 3);
    ben.ask(2002);
    cleo.ask(2002);
    // The first 1000 belongs to the login, the second comes when the match is over. Nobody paid a
    // stake: 2 * 1000 from before and 1500 won make 3500.
    ASSERT_TRUE(hall.runUntil(ben, 1000, 2));
    EXPECT_EQ(hall.coins(ben) + hall.coins(cleo), 2 * 1000 + 1000 + 500);
}

TEST_F(Friends, FindTheDoorClosed)
{
    const std::string code = openRoom(2, 1);
    EXPECT_EQ(answerTo(cleo, 1, quick4, code), 3) << "a room for the other game";
    EXPECT_EQ(answerTo(ben, 2, 1, code), 1);
    EXPECT_EQ(answerTo(cleo, 2, 1, code), 3) << "a full room";
    hall.disconnect(ben); // before the start that is leaving
    hall.run(0.1);
    EXPECT_EQ(ada.last(2021).data().list("value").size(), 1u);
    EXPECT_EQ(answerTo(cleo, 2, 1, code), 1);
    EXPECT_EQ(hall.coins(ben), 1000);
}

TEST_F(Friends, AreNotDrawnIntoAGameMeantForAnother)
{
    const std::string code = openRoom(1, quick4);
    answerTo(ben, 1, quick4, code);
    ada.ask(2022);
    hall.run(1);
    // Ben goes while the start is still pending, which calls it off. Otherwise cleo would be drawn
    // into it.
    ben.ask(2021);
    hall.run(1);
    answerTo(cleo, 1, quick4, code);
    hall.run(10);
    EXPECT_EQ(cleo.count(2022), 0);
    // Cleo has been here for ten seconds, so this time the start comes within one.
    ada.ask(2022);
    hall.run(1);
    EXPECT_EQ(cleo.count(2022), 1);
}

TEST_F(Friends, WaitAsLongAsTheLastOneMay)
{
    const std::string code = openRoom(1, quick4);
    hall.run(200);
    answerTo(ben, 1, quick4, code);
    // The time counts from the last arrival: ben came at 200 s, the room is still open at 505 s
    // and closed at 515 s.
    hall.run(305);
    EXPECT_EQ(ben.count(2021), 0);
    hall.run(10);
    EXPECT_EQ(ben.last(2021).code, 6);
    EXPECT_EQ(answerTo(cleo, 1, quick4, code), 3);
}

// The number of the room is that of its players.
TEST_F(Friends, MeetUnderACodeThatADeviceHasDrawn)
{
    EXPECT_EQ(answerTo(ada, 2, 2, "4711"), 1);
    EXPECT_EQ(answerTo(cleo, 1, 2, "4711"), 3);
    EXPECT_EQ(answerTo(cleo, 1, 3, "4712"), 1);
    EXPECT_EQ(ada.count(2001), 0);
    EXPECT_EQ(answerTo(ben, 2, 2, "4711"), 1);
    EXPECT_EQ(ada.count(2001), 2);
    // Nobody asks for a start with 2022 here: once the room has its two players, they only report
    // that they are ready.
    ada.ask(2002);
    ben.ask(2002);
    const int logins = ada.count(1000);
    ASSERT_TRUE(hall.runUntil(ada, 1000, logins + 1)) << "The match never ended";
    EXPECT_EQ(hall.coins(ada) + hall.coins(ben), 2000) << "neither stake nor prize";
    hall.run(60);
    EXPECT_EQ(cleo.count(2004), 1) << "nobody came";
}

TEST_F(Friends, BecomeBuddiesWhenBothWant)
{
    EXPECT_EQ(change(ada, 1, ben), 1);
    EXPECT_EQ(ben.last(1033).data().text("name"), "ada");
    EXPECT_EQ(list(ben, 3), Names{"ada"});
    EXPECT_EQ(list(ada, 2), Names{"ben"});
    // Her own wish is on the list at once, but ben is no friend before he accepts.
    EXPECT_EQ(ada.last(1031).data().list("value")[0].number("isFriend"), 0);

    EXPECT_EQ(change(ben, 3, ada), 1);
    EXPECT_EQ(ada.last(1034).data().number("isFriend"), 1);
    EXPECT_EQ(list(ben, 3), Names());
    EXPECT_EQ(list(ada, 2), Names{"ben"});
    EXPECT_EQ(ada.last(1031).data().list("value")[0].number("canChallenge"), 1);

    const std::string code = openRoom(1, quick4);
    for (const char* name : {"id", "faceBookId"}) { // from the list of buddies, and from a ranking
        ada.ask(2020, Record().set(name, ben.accountId));
        hall.run(0.1);
        EXPECT_EQ(ben.last(2020).data().text("roomCode"), code);
        hall.run(10); // nobody is challenged at every moment
    }
    EXPECT_EQ(ben.count(2020), 2);
    EXPECT_EQ(ada.last(2020).code, 0);
    answerTo(ben, 1, quick4, code);
    EXPECT_EQ(ada.last(2001).data().number("isFriend"), 1);
    list(ada, 2);
    EXPECT_EQ(ada.last(1031).data().list("value")[0].number("canChallenge"), 0) << "already there";

    // One of them is enough to end it: ada is told, and her list is empty too.
    EXPECT_EQ(change(ben, 2, ada), 1);
    EXPECT_EQ(ada.count(1035), 1);
    EXPECT_EQ(list(ada, 2), Names());
}

TEST_F(Friends, CannotBeForced)
{
    EXPECT_EQ(change(ada, 3, ben), 0) << "he has not asked";
    EXPECT_EQ(change(ada, 1, ada), 0);
    change(ada, 1, ben);
    EXPECT_EQ(change(ben, 4, ada), 1);
    EXPECT_EQ(list(ada, 2), Names());
    change(ada, 1, ben);
    EXPECT_EQ(change(ben, 1, ada), 1) << "both have asked";
    EXPECT_EQ(ben.last(1032).data().number("type"), 3);
    // Ada has room for more, so it is cleo's full list that refuses her.
    hall.server().findPlayer(cleo.accountId)->account->buddies.assign(10, "somebody");
    EXPECT_EQ(change(ada, 1, cleo), 0) << "no place left";
}

TEST_F(Friends, MayAskARobotWhoNeverAnswers)
{
    ada.ask(1032, Record().set("id", "robot1").set("type", 1));
    hall.run(0.1);
    EXPECT_EQ(ada.last(1032).code, 1);
    EXPECT_EQ(ada.last(1032).data().list("value")[0].text("id"), "robot1");
    // The answer looks like that of a player, but the robot does not appear among those she has
    // asked, as ben does above.
    EXPECT_EQ(list(ada, 2), Names());
}

} // namespace
