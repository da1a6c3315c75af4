/*
 * Opens the profile card for three kinds of player: oneself, a friend known by id and name only,
 * and a seat in a match. Statistics come later, as a message with a player's id, and the card must
 * take only those of the player it shows; a friend's numbers are dashes until then. The buddy
 * buttons follow the mark on the seat. The guide that explains the card lies above it and takes
 * touches first.
 */
#include "GameUI/Rank/PlayerStatsDialog.h"

#include "Data/FriendsNet.h"
#include "Data/Messages.h"
#include "Data/PlayerData.h"
#include "Data/PlayerStatsNet.h"
#include "Data/UserSettings.h"
#include "GameTest.h"
#include "LibZelkor/Net/ImageDownloader.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/Tutorials.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "draw/Sprite.h"
#include "files/Files.h"

namespace {

// The sums behind the expected labels: classic wins are 3 + 2 = 5 and quick ones 1, so 6 wins in
// 11 games give 54.5, cut to 54 %. One win in one game of snakes gives 100 %. Ludo online has no
// games set and shows 0.
RefPtr<PlayerStatsNet> statisticsOf(const std::string& player)
{
    const auto stats = PlayerStatsNet::createInstance();
    stats->setId(player);
    stats->setNationId(85);
    stats->setLevel(3);
    stats->setGrowth(45);
    stats->setFlyCompWin2P(3);
    stats->setFlyCompWin4P(2);
    stats->setFlyCompWin2PQ(1);
    stats->setFlyCompTimes(11);
    stats->setSnakeOnlineWin2P(1);
    stats->setSnakeOnlineTimes(1);
    return stats;
}

RefPtr<PlayerData> ravisSeat()
{
    const auto seat = makeRef<PlayerData>(1, "Ravi", "AvatarHead_3.png", -1, 1, 1, 3);
    seat->setId("ravi");
    seat->setPlayerNum(3);
    return seat;
}

class PlayerStatsDialogTest : public GameTest {
protected:
    PlayerStatsDialogTest()
    {
        auto* user = UserDao::getInstance();
        user->getUserData()->setId("me");
        user->getUserData()->setGold(12500);
        user->savePlayerName("Asha");
        user->saveHead("AvatarHead_5.png");
        user->saveNationId(85);
        user->saveTrimId(40002);
    }
    std::string text(const char* label) const { return find<Label>(label)->text(); }
};

} // namespace

// Each day the pictures from the net are loaded anew.
TEST_F(PlayerStatsDialogTest, ThePlayersOwnPictureTakesItsPlaceWhenItHasCome)
{
    auto* user = UserDao::getInstance();
    user->saveFBHeadUrl("http://127.0.0.1:9/me.png");
    ASSERT_TRUE(SceneManager::open<PlayerStatsDialog>());
    const auto* head = find<Sprite>("selfPlayerHeadSprite");
    // Holding a reference keeps the old frame alive, so a new one can't get the same address; the
    // comparison of pointers at the end relies on it.
    const RefPtr<Frame> standIn = head->frame();
    files::createFolder(ImageDownloader::cacheFolder());
    // 8 x 8 pixels of 4 bytes each make 256 bytes. The test puts the file into the cache itself,
    // under the same name that the message then carries, and waits for no download.
    ASSERT_TRUE((Image{8, 8, Image::Pixels(8 * 8 * 4, 255)}.savePng(
        ImageDownloader::cacheFolder() + user->getHead())));
    post(messages::updataImage, {{"head", user->getHead()}});
    EXPECT_NE(head->frame(), standIn.get());
}

TEST_F(PlayerStatsDialogTest, CountsGamesAndShares)
{
    for (const int language : {1, 4, 6}) {
        speak(language);
        ASSERT_TRUE(SceneManager::open<PlayerStatsDialog>());
        post(messages::initPlayerStats, *statisticsOf("me"));
        // The messages from here on must change nothing: not the one without an id, nor the same
        // statistics again, nor another player's 70 wins. Classic wins stay at 5, and do not
        // become 10 or 72.
        post(messages::initPlayerStats, *makeRef<PlayerStatsNet>()); // of no one in particular
        post(messages::initPlayerStats, *statisticsOf("me"));
        const auto late = statisticsOf("somebody else");
        late->setFlyCompWin2P(70);
        post(messages::initPlayerStats, *late);
        step(0.5f);
        const std::pair<const char*, const char*> expected[] = {{"ludoComClassicWinsLabel", "5"},
            {"ludoComQuickWinsLabel", "1"}, {"ludoComWinRateLabel", "54 %"}, {"ludoOnlineWinRateLabel", "0"},
            {"snakeOnlineWinRateLabel", "100 %"}, {"expProgressCountLabel", "45/60"},
            {"playerCoinCountLabel", "12500"}};
        for (const auto& [label, value] : expected)
            EXPECT_EQ(text(label), value) << label;
        UserDao::getInstance()->addUserGold(100);
        step(1.5f); // it counts up
        EXPECT_EQ(text("playerCoinCountLabel"), "12600") << "for sharing";
        // Back to the amount that the next language expects on opening.
        UserDao::getInstance()->getUserData()->setGold(12500);
        capture("profile-" + std::to_string(language) + ".png");
        tap("backControl");
        step(0.5f);
    }
}

TEST_F(PlayerStatsDialogTest, ClaimsNothingThatNobodyHasSaid)
{
    const auto ravi = FriendsNet::createInstance();
    ravi->setId("ravi");
    ravi->setName("Ravi");
    ASSERT_TRUE(SceneManager::open<PlayerStatsDialog>(ravi.get()));
    step(0.5f);
    for (const char* label : {"ludoComClassicWinsLabel", "snakeOnlineWinRateLabel", "selfLevelNumLabel"})
        EXPECT_EQ(text(label), "-") << label;
    capture("profile-unknown.png");
    post(messages::initPlayerStats, *statisticsOf("ravi"));
    EXPECT_EQ(text("selfLevelNumLabel"), "3");
}

TEST_F(PlayerStatsDialogTest, OffersABuddyWhatTheSeatSays)
{
    const auto seat = ravisSeat();
    settings::save(settings::key("guide", 7), 2); // nobody explains the buttons
    // In the order of the friend marks, so that the index is the state: 0 offers to add, 1 to
    // remove, and 2 tells of a request not yet accepted.
    constexpr std::array buttons{"addAsBuddyControl", "removeBuddyControl", "unacceptedNoticeNode"};
    for (const int language : {1, 4, 6}) {
        speak(language);
        // The language before has left the mark at 2.
        seat->setIsFriend(0);
        int closed = 0;
        ASSERT_TRUE(SceneManager::open<PlayerStatsDialog>(seat.get(), [&closed] { ++closed; }));
        post(messages::initPlayerStats, *statisticsOf("ravi"));
        for (int state = 0; state < 3; ++state) {
            // The mark has to change before the message is posted, since the message carries only
            // 0 and the card must find the new state in the seat.
            seat->setIsFriend(state); // the service marks the seat, and tells
            post(state == 1 ? messages::refreshFriendData : messages::requestSuccessAddFriend, 0);
            for (int button = 0; button < 3; ++button)
                EXPECT_EQ(Stage::get().findShown(buttons[std::size_t(button)]) != nullptr, button == state);
            step(0.5f);
            capture("player-" + std::to_string(state) + "-" + std::to_string(language) + ".png");
        }
        EXPECT_FALSE(Stage::get().findShown("selfPlayerNationSprite")) << "nobody knows the country";
        tap("backControl");
        step(0.5f);
        EXPECT_EQ(closed, 1);
    }
}

// The place of "Add" is that of "Remove", too.
TEST_F(PlayerStatsDialogTest, TeachesToMakeABuddyOnlyWhereThereIsNone)
{
    const auto seat = ravisSeat();
    // The buddy comes first: no guide lies above his card, so a tap can close it before the second
    // pass opens another.
    for (const bool isBuddy : {true, false}) {
        seat->setIsFriend(isBuddy);
        ASSERT_TRUE(SceneManager::open<PlayerStatsDialog>(seat.get(), [] {}));
        post(messages::initPlayerStats, *statisticsOf("ravi"));
        step(1);
        EXPECT_EQ(screens::guide.shown() != nullptr, !isBuddy);
        if (isBuddy)
            tap("backControl");
        step(0.5f);
    }
}

// The match goes on below.
TEST_F(PlayerStatsDialogTest, TheLessonOnTheChatEndsAtAnyTouchAndMutesNobody)
{
    const auto seat = ravisSeat();
    for (const char* touched : {"backControl", "chatBlockControl"}) {
        // Both passes need the lesson from its first step, whatever the pass before has saved.
        settings::save(settings::key("guide", ProfileGuide), 0);
        const auto* card = SceneManager::open<PlayerStatsDialog>(seat.get(), [] {});
        post(messages::initPlayerStats, *statisticsOf("ravi"));
        step(1);
        tap("selfPlayerNameLabel"); // ends the first step, on buddies
        step(1);
        ASSERT_TRUE(screens::guide.shown());
        // Here true stands for a player who is heard, whatever the names say. So getIsBanned must
        // still be true after the tap on chatBlockControl.
        GameHelper::getInstance()->beBanned(seat->getPlayerNum(), true); // he is heard
        tap(touched);
        EXPECT_FALSE(screens::guide.shown());
        EXPECT_TRUE(card->isOnStage()) << "the touch was the lesson's";
        EXPECT_TRUE(GameHelper::getInstance()->getIsBanned(seat->getPlayerNum()));
        step(0.5f);
        // The guide is gone, so the button that only ended the lesson in the first pass now
        // reaches the card and closes it.
        tap("backControl");
        EXPECT_FALSE(SceneManager::isNodeAlreadyAdded<PlayerStatsDialog>());
    }
}
