// What somebody who knows nobody can do to the others.
#include "Hall.h"

#include <gtest/gtest.h>
#include <set>

namespace {

constexpr int noSuchRoom = 3;

class Strangers : public testing::Test {
protected:
    Strangers()
    {
        hall.connect(ada);
        hall.connect(thief);
    }
    // An older game's login.
    void logIn(
        Device& device, const std::string& head, const std::string& faceBookId, const std::string& url = "")
    {
        hall.ask(device, 1000,
            Record()
                .set("id", device.id)
                .set("fbName", "Ada")
                .set("head", head)
                .set("headUrl", url)
                .set("faceBookId", faceBookId));
    }
    // Sends the id under both names, so that one helper serves commands that read either. The
    // short run lets the other player hear of it before the next step.
    void ask(Device& device, int command, int type, const std::string& id = "")
    {
        device.ask(command, Record().set("type", type).set("id", id).set("faceBookId", id));
        hall.run(0.1);
    }
    // Answers 1 for whoever gets in and noSuchRoom for a code that opens nothing.
    int tryCode(const std::string& code)
    {
        thief.enter(1, 4, 1, code);
        hall.run(0.1);
        return thief.last(2000).code;
    }
    // Each place where one player sees another.
    void lookAround()
    {
        // The order matters: the room must exist before its code can be tried, and the thief must
        // sit in it before ada starts with 2022.
        ada.ask(1007, Record().set("value", 1).set("playerCount", 2)); // wins a place in the ranking
        ask(ada, 1032, 1, thief.accountId);
        ada.ask(2000, Record().set("gameMode", 4).set("roomId", 1).set("code", "-1").set("name", "Ada"));
        hall.run(0.1);
        ask(ada, 2020, 0, thief.accountId);
        ASSERT_EQ(tryCode(ada.last(2000).data().text("roomCode")), 1);
        ask(ada, 2022, 0);
        ask(thief, 1032, 3, ada.accountId);
        ask(ada, 1025, 0, thief.accountId);
        for (int list = 1; list <= 4; ++list)
            for (int command : {1023, 1024, 1031})
                ask(thief, command, list);
        ask(thief, 1026, 0);
        ask(thief, 1037, 0, ada.accountId);
    }

    Hall hall;
    // Every secret of ada's contains "-ada", in her device id as in the names and addresses she
    // logs in with. One search for these letters therefore finds a leak of any of them, even of a
    // part.
    Device ada{"3fa9-ada|##|77c1-phone"}, thief{"thief"};
};

// Gathers the text values at any depth. Names of members and numbers are left out.
void collect(const rapidjson::Value& value, std::set<std::string>& texts)
{
    if (value.IsString())
        texts.insert(value.GetString());
    else if (value.IsArray())
        for (const auto& item : value.GetArray())
            collect(item, texts);
    else if (value.IsObject())
        for (const auto& member : value.GetObject())
            collect(member.value, texts);
}

} // namespace

// Older games name their own picture by the device, and take that for a Facebook id, too.
TEST_F(Strangers, OpenOnlyNewAccountsWithWhatTheyAreTold)
{
    const std::string picture = "https://x.fbcdn.net/7.png?a=b";
    // The device id comes as a whole, as its first part and inside a file name, since each of
    // these would give it away.
    for (const std::string& told : {ada.id, std::string("3fa9-ada"), "head" + ada.id + "_notencrypted.png"}) {
        // The picture host appears only in the path here, the real host being another. The second
        // login has the right host but the device in its path. Neither address may reach the
        // thief.
        logIn(ada, told, told, "https://elsewhere-ada.example/x.fbcdn.net/");
        lookAround();
        logIn(ada, told, told, "https://x.fbcdn.net/" + told);
        lookAround();
    }
    // This time the address is harmless and has to arrive. Without the check for it below, a
    // server that showed nothing at all would pass.
    logIn(ada, "AvatarHead_1.png", "social-ada", picture);
    lookAround();
    std::set<std::string> texts;
    for (const Message& message : thief.heard)
        collect(message.body, texts);
    ASSERT_TRUE(texts.contains(ada.accountId) && texts.contains(picture));
    for (const std::string& text : texts) {
        EXPECT_EQ(text.find("-ada"), text.npos) << text;
        if (text.empty() || text == thief.id)
            continue;
        // Whatever the thief has heard, he may try as a device id of his own. Even ada's account
        // id, which he is meant to know, must not open her account.
        Device disguised(text);
        hall.connect(disguised);
        EXPECT_NE(disguised.accountId, ada.accountId) << text;
    }
    // Claiming somebody's Facebook id in a login proves nothing, so a present sent to that id must
    // not end up with the thief.
    logIn(thief, "AvatarHead_1.png", "social-ada"); // so he says
    Device ben{"ben"};
    hall.connect(ben);
    ask(ben, 1025, 0, "social-ada");
    EXPECT_EQ(ben.last(1025).code, 0) << "nobody's present is his";
}

// A name that is none of the heads is replaced before others see it.
TEST_F(Strangers, CoverNobodysScreenWithALargePicture)
{
    logIn(thief, "Festival_Scene.png", "");
    ask(thief, 1032, 1, ada.accountId);
    EXPECT_EQ(ada.last(1033).data().text("head"), "AvatarHead_Default.png");
}

// The line already belongs to the thief's account. Further logins over it are refused, and they
// leave no accounts behind either.
TEST_F(Strangers, OpenOneAccountALine)
{
    const size_t before = hall.server().accounts.all().size();
    for (const char* device : {"another", "one more"})
        EXPECT_EQ(hall.ask(thief, 1000, Record().set("id", device)).code, 0);
    EXPECT_EQ(hall.server().accounts.all().size(), before);
}

TEST_F(Strangers, LearnNoCodeByTrying)
{
    ada.enter(1, 4, 1, "-1");
    hall.run(0.1);
    const std::string code = ada.last(2000).data().text("roomCode");
    const int open = std::stoi(code);
    // Counts away from the open code, down from a high one and up from a low one. From 7000 the
    // guesses run from 6999 to 6980, from 1200 they run from 1201 to 1220, so none of them hits
    // it.
    for (int wrong = 1; wrong <= 20; ++wrong)
        EXPECT_EQ(tryCode(std::to_string(open > 5000 ? open - wrong : open + wrong)), noSuchRoom);
    // After twenty misses even the right code gets the answer of a wrong one, so the thief cannot
    // tell that he has found it. A minute later it works again.
    EXPECT_EQ(tryCode(code), noSuchRoom);
    EXPECT_EQ(tryCode("-1"), 1) << "a room of his own";
    hall.run(60);
    EXPECT_EQ(tryCode(code), 1);
}

// Nor those that a device has drawn, where the first to come opens the room.
TEST_F(Strangers, LearnNoDrawnCodeByTrying)
{
    ada.enter(1, 4, 2, "4711");
    hall.run(0.1);
    // The 21 codes up to 4710 are wrong, and only the last is ada's. By then he has missed too
    // often to be let in.
    for (int code = 4690; code <= 4711; ++code) {
        thief.enter(1, 4, 2, std::to_string(code));
        hall.run(0.1);
    }
    EXPECT_EQ(thief.last(2000).code, noSuchRoom);
    EXPECT_EQ(ada.count(2001), 0) << "somebody has come";
}

TEST_F(Strangers, AreHeardOnce)
{
    constexpr int asks = 1033, challenges = 2020;
    thief.enter(1, 4, 1, "-1");
    // Forty wishes of two kinds and twenty challenges go out, and ada hears one of each command.
    // Ten seconds later a challenge gets through again, but a wish only after a day.
    for (int i = 0; i < 20; ++i) {
        for (int wish : {1, 2})
            ask(thief, 1032, wish, ada.accountId);
        ask(thief, 2020, 0, ada.accountId);
    }
    EXPECT_EQ(ada.count(asks), 1);
    EXPECT_EQ(ada.count(challenges), 1);
    hall.wait(10);
    ask(thief, 2020, 0, ada.accountId);
    EXPECT_EQ(ada.count(challenges), 2);
    hall.wait(24 * 60 * 60);
    ask(thief, 1032, 1, ada.accountId);
    EXPECT_EQ(ada.count(asks), 2);
}

// All that one says goes to the others, whose lines may be slow.
TEST_F(Strangers, TalkNobodysLineFull)
{
    constexpr int talk = 3001, gift = 3000, autoPlay = 2018;
    for (Device* player : {&ada, &thief})
        player->findMatch(1, 1);
    ASSERT_TRUE(hall.runUntil(ada, 2001, 2));
    for (Device* player : {&ada, &thief})
        player->ask(2002);
    ASSERT_TRUE(hall.runUntil(ada, 2005));
    // Counts the three commands together, because the limit has to hold for all that reaches ada,
    // not just for the talk.
    const auto heard = [this] { return ada.count(talk) + ada.count(gift) + ada.count(autoPlay); };
    const int before = heard();
    for (int i = 0; i < 100; ++i) {
        thief.ask(talk, Record().set("value", "Hurry up!"));
        thief.ask(gift, Record().set("toPlayerNum", 1).set("giftId", 1));
        thief.ask(autoPlay, Record().set("autoStates", i % 2));
    }
    hall.run(0.1);
    EXPECT_EQ(heard(), before + 20) << "ten lines and presents, and the rest";
    // The limit passes with time: six seconds later he is heard again.
    hall.run(6);
    thief.ask(talk, Record().set("value", "Sorry."));
    hall.run(0.1);
    EXPECT_EQ(ada.last(talk).data().text("message"), "Sorry.");
}

TEST_F(Strangers, RushInAndOutOfNobodysRoom)
{
    ada.enter(1, 4, 1, "-1");
    hall.run(0.1);
    const std::string code = ada.last(2000).data().text("roomCode");
    const int before = ada.count(2001);
    for (int i = 0; i < 100; ++i) {
        thief.enter(1, 4, 1, code);
        // Leaves again at once, so that each round is a new arrival. ada hears of no more than
        // twenty out of a hundred.
        thief.ask(2021);
    }
    hall.run(0.1);
    EXPECT_EQ(ada.count(2001), before + 20);
}

TEST_F(Strangers, LeaveNothingBehindWhenTheyOnlyLogIn)
{
    const auto count = [this] { return hall.server().accounts.all().size(); };
    const size_t before = count();
    Device passer("passer"), player("player");
    for (Device* device : {&passer, &player})
        hall.connect(*device);
    // This one request is all that sets the player apart from the passer, and it is enough for the
    // account to be kept.
    ask(player, 3006, 0);
    hall.run(5);
    EXPECT_EQ(count(), before + 2) << "they are there";
    for (Device* device : {&passer, &player})
        hall.disconnect(*device);
    hall.run(5);
    EXPECT_EQ(count(), before + 1);
    const std::string id = player.accountId;
    // The same device must find the account that was kept, not get a new one.
    hall.connect(player);
    EXPECT_EQ(player.accountId, id);
}

TEST_F(Strangers, PushNoRewardOutOfTheMailbox)
{
    Mailbox& mails = hall.server().findPlayer(ada.accountId)->account->mails;
    // 400 challenges come after the welcome, and only 300 mails stay. If simply the oldest went,
    // the welcome with its 500 coins would be the first.
    for (int stranger = 0; stranger < 400; ++stranger)
        mails.missChallenge(std::to_string(stranger));
    EXPECT_EQ(mails.current().size(), 300);
    EXPECT_EQ(mails.claimAll().coins, 500) << "the welcome";
}

TEST_F(Strangers, FillNoDiskWithTheirOpinion)
{
    const Record opinion = Record().set("value", "Great game!");
    // Twenty opinions are taken, the next is refused, and after a day there is room again.
    for (int i = 0; i < 20; ++i)
        EXPECT_EQ(hall.ask(thief, 1038, opinion).code, 1);
    EXPECT_EQ(hall.ask(thief, 1038, opinion).code, 0);
    hall.wait(24 * 60 * 60);
    EXPECT_EQ(hall.ask(thief, 1038, opinion).code, 1);
}
