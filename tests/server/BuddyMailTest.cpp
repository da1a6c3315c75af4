/*
 * Tests talk and mail between buddies, as devices in one hall see them. ada and ben are made
 * buddies before each test, while cleo stays a stranger. The helpers send a request, let the hall
 * run a moment and read the last answer to that command. Mails are put straight into the server's
 * mailbox but claimed through requests, so the coins and the answers can be compared.
 */
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

// Sent as the type of 3005. The 3 left out is what a device hears when a buddy's line reaches it
// at once.
enum Chat { Say = 1, History = 2, Opened = 4 };
enum Claim { One = 1, All = 2, Delete = 3 };

class BuddyMail : public testing::Test {
protected:
    void SetUp() override
    {
        for (Device* device : {&ada, &ben, &cleo})
            hall.connect(*device);
        // Each asks for the other, because one side alone is not shown to be enough.
        for (auto [one, other] : {std::pair(&ada, &ben), std::pair(&ben, &ada)})
            ask(*one, 1032, Record().set("id", other->accountId).set("type", 1));
    }
    // The answer needs the short run to arrive. If none comes, an earlier answer to the same
    // command is returned, so a command that may stay silent needs another check.
    int ask(Device& device, int command, const Record& record = {})
    {
        device.ask(command, record);
        hall.run(0.1);
        return device.last(command).code;
    }
    int chat(Device& device, const Device& buddy, int type, const std::string& text = "")
    {
        return ask(
            device, 3005, Record().set("playerId", buddy.accountId).set("type", type).set("message", text));
    }
    int dots(Device& device, const char* key)
    {
        ask(device, 3006);
        return device.last(3006).data().number(key);
    }
    int claim(Device& device, int type, const std::string& id = "")
    {
        return ask(device, 1027, Record().set("type", type).set("id", id));
    }
    std::vector<Fields> mails(Device& device)
    {
        ask(device, 1026);
        return device.last(1026).data().list("value");
    }
    // The real mailbox, not a copy, so that tests can put mails into it. The server must know the
    // player.
    Mailbox& box(const Device& device) { return hall.server().findPlayer(device.accountId)->account->mails; }

    Hall hall;
    Device ada{"ada"}, ben{"ben"}, cleo{"cleo"};
};

} // namespace

TEST_F(BuddyMail, LinesWaitForWhoIsAway)
{
    hall.disconnect(ben);
    EXPECT_EQ(chat(ada, ben, Say, "வணக்கம் 👋"), 1);
    EXPECT_EQ(chat(ada, ben, Say, " \n"), 0);
    EXPECT_EQ(chat(ada, cleo, Say, "Hi"), 0) << "no buddy";
    hall.connect(ben);
    hall.run(0.1);
    EXPECT_EQ(dots(ben, "buddyChatCount"), 1);
    // Reading the history also marks the lines as read: the count is 1 before it and 0 after.
    EXPECT_EQ(chat(ben, ada, History), 1);
    const auto lines = ben.last(3005).data().list("value");
    ASSERT_EQ(lines.size(), 1u);
    EXPECT_EQ(lines[0].text("message"), "வணக்கம் 👋");
    EXPECT_EQ(lines[0].text("playerId"), ada.accountId);
    EXPECT_EQ(dots(ben, "buddyChatCount"), 0);

    chat(ada, ben, Say, "Still there?");
    EXPECT_EQ(ben.last(3005).data().number("type"), 3) << "told at once";
    // Hearing a line at once does not make it read; it counts until the history is opened.
    EXPECT_EQ(dots(ben, "buddyChatCount"), 1);
    ask(ben, 1032, Record().set("id", ada.accountId).set("type", 2));
    EXPECT_EQ(dots(ben, "buddyChatCount"), 0) << "of a former buddy";
    // ben alone ended it, yet ada cannot write any more either.
    EXPECT_EQ(chat(ada, ben, Say, "Why?"), 0);
}

TEST_F(BuddyMail, EveryRewardIsPaidOnce)
{
    const int64_t before = hall.coins(ada);
    EXPECT_EQ(dots(ada, "haveMail"), 1) << "the welcome";
    box(ada).receive(
        {.type = Mail::Present, .content = "mailCoins", .reward = {.coins = 100}, .from = ben.accountId});
    const Reward coinsAndFrame{.coins = 30, .frames = {30001}};
    box(ada).receive({.type = Mail::Gift, .content = "", .reward = coinsAndFrame});
    box(ada).receive({.type = Mail::Notice, .content = "News"});
    box(ada).missChallenge(ben.accountId);
    box(ada).missChallenge(ben.accountId);
    const auto list = mails(ada);
    // The welcome, the present, the gift, the notice and one challenge, as the second of the same
    // day adds nothing. The newest comes first, so the present is at index 3, with only the
    // welcome behind it.
    ASSERT_EQ(list.size(), 5u) << "a challenge is told once a day";
    EXPECT_EQ(list[3].text("name"), "ben");
    const std::string present = list[3].text("id");
    EXPECT_EQ(claim(ada, One, present), 1);
    // A repeated claim succeeds with an empty reward, so that a device that lost the answer stops
    // asking, but the coins stay the same.
    EXPECT_EQ(claim(ada, One, present), 1) << "the first answer may be lost";
    EXPECT_EQ(ada.last(1027).data().text("reward"), "");
    EXPECT_EQ(hall.coins(ada), before + 100);
    EXPECT_EQ(claim(ada, All), 1);
    EXPECT_EQ(ada.last(1027).data().text("rewardType"), "1,3");
    // Types and rewards go in pairs: 1 with 530 coins, 3 with the frame 30001. 30 coins are from
    // the gift, so 500 are from the welcome; with the present's 100 that makes 630.
    EXPECT_EQ(ada.last(1027).data().text("reward"), "530,30001");
    EXPECT_EQ(hall.coins(ada), before + 630);
    EXPECT_EQ(dots(ada, "haveMail"), 0);
    EXPECT_EQ(claim(ada, Delete), 1);
    EXPECT_TRUE(mails(ada).empty());
    // A deleted mail is unknown, unlike one that was merely claimed before.
    EXPECT_EQ(claim(ada, One, present), 0);
}

TEST_F(BuddyMail, AMissedChallengeIsTold)
{
    // Removes what ben has already, such as the welcome, so that the list is empty until the
    // challenge is missed.
    claim(ben, Delete);
    ada.enter(1, 4, 10, "-1");
    hall.run(0.1);
    ask(ada, 2020, Record().set("id", ben.accountId));
    EXPECT_TRUE(mails(ben).empty());
    ask(ada, 2021);
    ASSERT_EQ(mails(ben).size(), 1u);
    EXPECT_EQ(mails(ben)[0].text("content"), "mailChallenge");
}
