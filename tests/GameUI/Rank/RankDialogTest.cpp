/*
 * Drives the ranking dialog through its buttons and through the lists and replies that reach it.
 * Rows made by ranking() are posted under two numbers: the first is 2 for the friends' lists and 1
 * for the others, the second tells the kind, 1 against the computer, 2 online and 5 for coins. The
 * buttons choose which of these pages is on show, so a test presses its way to a page before it
 * looks for that page's list. Where the dialog's own requests matter, the peer receives them and
 * replies.
 */
#include "GameUI/Rank/RankDialog.h"

#include "Data/ArrayBaseNet.h"
#include "Data/Messages.h"
#include "PeerTest.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/UserDao.h"

namespace {

// Somebody in each place, and the player at the end.
RefPtr<ArrayBaseNet<RankData>> ranking(int count, int ownPlace)
{
    const char* names[] = {"Putri", "Ravi", "Mei", "அருண்மொழிவர்மன்", "Nila", "Bartholomew F.", "Arjun"};
    RecordList<RankData> rows;
    // Runs one past count, so the player's own row is there even with count 0. With count 100 it
    // is the 101st row, whatever order it carries.
    for (int place = 1; place <= count + 1; ++place) {
        const bool isOwn = place > count;
        const auto row = RankData::createInstance();
        row->setOrder(isOwn ? ownPlace : place);
        // The remainder stays within the seven names: place 1 is Ravi, and Putri comes first at
        // place 7.
        row->setName(isOwn ? "Asha" : names[place % 7]);
        row->setFaceBookId("f" + std::to_string(place));
        row->setHead("AvatarHead_" + std::to_string(place % 40 + 1) + ".png");
        row->setWins(count * 7 - place * 5);
        // Widened before the shift: place 24 gives 1234 << 24, about 20.7 billion, which 32 bits
        // can't hold.
        row->setCoins(std::int64_t(1234) << (place % 25));
        row->setHeadBoxId(place % 3 ? 40000 + place % 14 + 1 : 0);
        row->setIsSelf(isOwn);
        row->setIsOnline(place % 3 != 0);
        row->setCanChallenge(place % 3 == 1);
        row->setIsSend(place % 4 == 0);
        rows.push_back(row);
    }
    const auto list = ArrayBaseNet<RankData>::createInstance();
    list->setValue(rows);
    return list;
}

class RankDialogTest : public PeerTest {
protected:
    RankDialogTest()
    {
        UserDao::getInstance()->getUserData()->setFbFriends(1); // the server knows them
        UserDao::getInstance()->saveHead("AvatarHead_5.png");
    }
    std::string text(const char* label) const { return find<Label>(label)->text(); }
    void press(const char* name)
    {
        wait(0.4f);
        tap(name);
    }
};

} // namespace

TEST_F(RankDialogTest, ShowsThePlaceOnThePageThatIsOpen)
{
    for (const int language : {1, 4, 6}) {
        speak(language);
        ASSERT_TRUE(SceneManager::open<RankDialog>());
        wait(0.4f);
        // The label takes the order that the own row carries, 17, and not its position in the
        // list, 101.
        post(messages::localRankUpdate(1, 1), *ranking(100, 17));
        EXPECT_EQ(text("selfRankNumLabel"), "17");
        wait(0.1f);
        capture("ranking-" + std::to_string(language) + ".png");
        // These presses pass through (1, 5) and (2, 5) to (2, 2), so the list posted for (1, 5)
        // belongs to a page already left and must not replace the 4.
        press("coinsRanksControl");
        press("friendsRanksControl");
        press("ludoOnlineRanksControl");
        post(messages::localRankUpdate(2, 2), *ranking(9, 4));
        post(messages::localRankUpdate(1, 5), *ranking(3, 1)); // late, for a page that is not open
        EXPECT_EQ(text("selfRankNumLabel"), "4");
        wait(0.1f);
        capture("friends-" + std::to_string(language) + ".png");
        press("coinsRanksControl");
        post(messages::localRankUpdate(2, 5), *ranking(0, -1));
        EXPECT_TRUE(Stage::get().findShown("selfNotInTheListTextLabel"));
        wait(0.1f);
        capture("alone-" + std::to_string(language) + ".png");
        tap("onBack");
        wait(0.5f);
    }
}

TEST_F(RankDialogTest, AListThatStaysAwaySaysSoAndMayComeLate)
{
    ASSERT_TRUE(SceneManager::open<RankDialog>());
    receive(1023);
    wait(5.5f);
    EXPECT_EQ(text("Text_rankEmpty"), "Connection lost. Please try again.");
    reply(R"({"type":1,"value":[{"order":3,"isSelf":1}]})");
    ASSERT_TRUE(until([this] { return text("selfRankNumLabel") == "3"; }));
    // The only row is the player's own, so the text stays but no longer speaks of the connection.
    EXPECT_EQ(text("Text_rankEmpty"), "Nobody has won here yet.");
}

// The answer finds the page from which they were sent, whichever is open by now.
TEST_F(RankDialogTest, AFriendGetsCoinsOnce)
{
    ASSERT_TRUE(SceneManager::open<RankDialog>());
    press("friendsRanksControl");
    post(messages::localRankUpdate(2, 1), *ranking(1, 2));
    press("sendCoinsControl");
    press("sendCoinsControl");
    receive(1025);
    EXPECT_THAT(body, testing::HasSubstr(R"("faceBookId":"f1")"));
    press("ludoOnlineRanksControl");
    post(messages::localRankUpdate(2, 2), *ranking(1, 2));
    // The reply comes while the online page is open, which lists f1 as well. The button is checked
    // on the page against the computer, where it was pressed.
    reply(R"({"value":"f1"})");
    ASSERT_TRUE(until([] { return Stage::get().findShown("dialogTextLabel"); }));
    EXPECT_EQ(text("dialogTextLabel"), "Coins sent!");
    wait(2.5f);
    press("ludoVsComRanksControl");
    wait(0.1f);
    EXPECT_FALSE(find<Button>("sendCoinsControl")->isEnabled());
}

// The platform tells the friends' ids when it can, and once for all who wait.
TEST_F(RankDialogTest, EveryFriendsListThatWaitsGetsTheIds)
{
    UserDao::getInstance()->getUserData()->setFbFriends(0);
    ASSERT_TRUE(SceneManager::open<RankDialog>());
    // The pages are (2, 1), (2, 5), (1, 5) and (2, 5) again, so the friends' coins are visited
    // twice but may be asked for once.
    for (const char* button :
        {"friendsRanksControl", "coinsRanksControl", "totalRanksControl", "friendsRanksControl"})
        press(button);
    Buddies::friendToSend(FacebookFriendsList);
    for (int times = 0; times < 2; ++times)
        Buddies::setFBFriendIds("f1,f2");
    Buddies::friendToSend(BuddiesList);
    std::vector<std::string> asked;
    // The buddies' request, 1031 with type 2, is made last and ends the loop. Requests repeated by
    // the second call of setFBFriendIds would arrive before it and spoil the exact match below.
    while (asked.empty() || !asked.back().starts_with("1031") || body.find(R"("type":2)") == body.npos) {
        const int command = receive();
        if (command == 1024 || command == 1031)
            asked.push_back(std::to_string(command) + " " + body);
    }
    using testing::HasSubstr;
    const auto request = [](const std::string& command, int type) {
        return testing::AllOf(testing::StartsWith(command), HasSubstr("\"type\":" + std::to_string(type)));
    };
    EXPECT_THAT(asked,
        testing::UnorderedElementsAre(
            request("1024", 1), request("1024", 5), request("1031", 1), request("1031", 2)));
    EXPECT_THAT(asked.front(), HasSubstr("f2"));
}
