/*
 * Drives the one UiService instance on a running stage and looks at what a player would see:
 * translated labels, notices, loading overlays, and which words are let through. The tests call
 * the service, let stage time pass with `step`, then search the scene for the nodes that should
 * have come or gone. The seconds stepped are therefore part of what is tested: they bracket the
 * moment at which a notice or an overlay ends by itself.
 */
#include "GameTest.h"

#include "Data/Messages.h"
#include "GameUI/Main/CommonDialog.h"
#include "GameUI/Main/MainLayer.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"

class UiServiceTest : public GameTest {
protected:
    UiService& ui = *UiService::getInstance();
};

TEST_F(UiServiceTest, TextsFollowTheChosenLanguage)
{
    EXPECT_EQ(ui.getNameByNode("YOU"), "You");
    speak(4);
    std::string hindi = ui.getNameByNode("noInternet");
    EXPECT_FALSE(hindi.empty());
    EXPECT_NE(hindi, "No internet connection!");
    EXPECT_EQ(ui.getNameByNode("no such text"), "");
    // The caller passes the English sentence, yet the label has to show what the key "noInternet"
    // gives in the chosen language: the dialog translates it on the way.
    ui.showCommonDialog("Sorry. No internet connection!", 1);
    EXPECT_EQ(find<Label>("dialogTextLabel")->text(), hindi);
}

TEST_F(UiServiceTest, AnotherLanguageBringsANewHomeScreenThatSpeaksIt)
{
    screens::home();
    step(0.1f);
    // This pointer is only compared, since the layer behind it may be gone after the change. The
    // English text is copied for the same reason.
    const auto* before = SceneManager::isNodeAlreadyAdded<MainLayer>();
    const std::string english = find<Label>("Text_homeComputer")->text();
    ui.changeLanguage(6, false);
    step(0.1f);
    EXPECT_NE(SceneManager::isNodeAlreadyAdded<MainLayer>(), before);
    EXPECT_EQ(find<Label>("Text_homeComputer")->text(), ui.getNameByNode("Text_homeComputer"));
    EXPECT_NE(find<Label>("Text_homeComputer")->text(), english);
}

TEST_F(UiServiceTest, AnImpossibleLanguageBecomesEnglish)
{
    // Languages run from 1 to 6, so -1 and 0 lie just below the range and 7 just above it.
    for (int stored : {-1, 0, 7}) {
        FileDataManager::getInstance()->setIntegerForKey("local_language", stored, false);
        ui.initLanguage();
        EXPECT_EQ(ui.getLanguage(), 1) << stored;
    }
}

TEST_F(UiServiceTest, AValueTakesTheFirstPlaceholderAndLeavesEverySign)
{
    // The "% s" after 100 would pass for a placeholder in a printf format; here it must come
    // through untouched.
    EXPECT_EQ(UiService::fillIn("Win %d games, 100% sure", 3), "Win 3 games, 100% sure");
    EXPECT_EQ(UiService::fillIn("%s and %d", "A"), "A and %d");
    EXPECT_EQ(UiService::fillIn("nothing", 3), "nothing");
}

TEST_F(UiServiceTest, AnArabicNameDoesNotTurnItsSentenceRound)
{
    const std::string name = "مريم";
    for (const char* sentence : {"Text_wins", "friendStartTextLabel"}) {
        const auto label = Label::create(ui.getNameByNode(sentence, name));
        // A point one unit from the left edge. In a sentence that runs from left to right and
        // begins with the name, the name alone runs the other way, so its last letter stands
        // there. Were the whole line turned round, the end of the sentence would.
        const auto left = label->letterAt({1, label->size().height / 2});
        ASSERT_TRUE(left);
        // The index counts bytes, and an Arabic letter takes two of them in UTF-8.
        EXPECT_EQ(label->text().substr(*left, 2), "م") << "the name's end";
    }
}

TEST_F(UiServiceTest, QueuedMessagesComeOneAtATime)
{
    ui.addMassageQueue("first", false);
    ui.addMassageQueue("second", true);
    ui.showMassageWithQueue(); // the same frame: still one
    auto notices = [&] {
        int count = 0;
        for (const auto& node : scene().children())
            count += dynamic_cast<CommonDialog*>(node.get()) != nullptr;
        return count;
    };
    step(0.1f);
    EXPECT_EQ(notices(), 1);
    // Long enough for the first notice to leave. The second does not follow by itself: it waits
    // for the next call of `showMassageWithQueue`.
    step(6);
    EXPECT_EQ(notices(), 0);
    ui.showMassageWithQueue();
    step(0.1f);
    EXPECT_EQ(notices(), 1);
}

TEST_F(UiServiceTest, ALoadingOverlayIsThereOnceAndNeverForEver)
{
    ui.showLoading(true);
    ui.showLoading(true);
    ui.showLoading(true, "", RoomLinkLoading);
    // Three calls but two overlays: one of each kind, however often it is asked for.
    EXPECT_EQ(scene().childCount(), 2);
    // The general overlay is gone after 5.1 seconds while the other still stands; that one has to
    // end before 10.1.
    step(5.1f);
    EXPECT_FALSE(scene().child(GeneralLoading));
    EXPECT_TRUE(scene().child(RoomLinkLoading));
    step(5);
    EXPECT_EQ(scene().childCount(), 0);
}

TEST_F(UiServiceTest, AScreenThatWaitsIsCoveredUntilItsAnswerOrItsEnd)
{
    auto* screen = add(Node::create());
    int heard = 0;
    const auto ask = [&] {
        ui.showLoadingUntil(messages::getPlayerCount, screen, [&](int answer) { heard += answer; });
    };
    ask();
    step(0.5f);
    EXPECT_TRUE(scene().child(GeneralLoading));
    post(messages::getPlayerCount, 1);
    EXPECT_FALSE(scene().child(GeneralLoading));
    post(messages::getPlayerCount, 10); // somebody else's
    // Hearing both posts would make 11; the first answer ends the listening.
    EXPECT_EQ(heard, 1);
    ask();
    step(0.1f);
    // The screen leaves before any answer comes, and the overlay must not outlast it.
    screen->removeFromParent();
    step(0.3f);
    EXPECT_FALSE(scene().child(GeneralLoading));
}

TEST_F(UiServiceTest, ChangesOfBuddiesMarkTheirSeatsBeforeAnybodyHearsOfThem)
{
    auto buddy = FriendsNet::createInstance();
    int heard = 0;
    observe(&scene(), messages::refreshFriendData, [&](int change) { heard = change; });
    ui.setHaveFriendInGame(1);
    ui.addOrDelSuccess(2, buddy); // deleted
    EXPECT_EQ(heard, 3);
    EXPECT_EQ(ui.getHaveFriendInGame(), 0);
    ui.addOrDelSuccess(9, buddy);
    EXPECT_EQ(ui.getHaveFriendInGame(), 0);
}

TEST_F(UiServiceTest, ChannelsOpenAndCloseTheirShops)
{
    EXPECT_EQ(ui.getChannelIdIdx(), 1);
    EXPECT_TRUE(ui.isOpenShop());
    EXPECT_FALSE(ui.checkChannelId(""));
}

TEST_F(UiServiceTest, RefusesSeveralWordsAndBadOnes)
{
    for (const char* good : {"Asha", "Harshit", "ஆஷா", ""})
        EXPECT_TRUE(UiService::checkWord(good)) << good;
    // A forbidden word counts inside a longer one too, and in Hindi as in English.
    for (const char* bad : {"two words", "line\n", "xfuckx", "चूतिया"})
        EXPECT_FALSE(UiService::checkWord(bad)) << bad;
}
