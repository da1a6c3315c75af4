// The home screen's way into an online game, with a server that takes its time.
#include "Data/Messages.h"
#include "GameUI/SelectLayer/ChooseModeDialog.h"
#include "PeerTest.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Profile.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"

namespace {

class HomeOnlineTest : public PeerTest {
protected:
    HomeOnlineTest()
    {
        screens::home();
        wait(2); // its entrance
    }
    static bool isChoosing() { return SceneManager::isNodeAlreadyAdded<ChooseModeDialog>(); }
};

} // namespace

TEST_F(HomeOnlineTest, ALostAnswerDoesNotCostThePress)
{
    tap("onLineMultiControl");
    receive(2026);
    EXPECT_TRUE(until(isChoosing, 6));
    EXPECT_FALSE(scene().child(RejoinLoading));
}

// The start asks for a left game by itself. Who presses meanwhile gets the new one with that answer.
TEST_F(HomeOnlineTest, APressDuringTheFirstQuestionIsHeard)
{
    post(messages::flushUserData, true);
    ASSERT_TRUE(until([this] { return scene().child(RejoinLoading); }, 3));
    scene().child(RejoinLoading)->setVisible(false); // the finger was faster
    tap("onLineMultiControl");
    EXPECT_TRUE(scene().child(GeneralLoading));
    post(messages::mainlayerCanntReconnection, 0);
    EXPECT_TRUE(isChoosing());
    EXPECT_FALSE(scene().child(GeneralLoading)) << "it would cover the choice";
}

// The server would take that question for somebody who has forgotten the room that he has just entered.
TEST_F(HomeOnlineTest, AQuickPressEndsTheFirstQuestion)
{
    post(messages::flushUserData, true);
    tap("onLineMultiControl");
    receive(2026);
    post(messages::mainlayerCanntReconnection, 0);
    wait(3);
    PlayerService::getInstance()->sendReadyRequent();
    for (int command = receive(); command != 2002; command = receive())
        EXPECT_NE(command, 2026);
}

TEST_F(HomeOnlineTest, TheNumberOfPlayersMayComeLate)
{
    receive(3004);
    wait(8);
    EXPECT_FALSE(Stage::get().findShown("playerOnlineCount3Label"));
    reply(R"({"matchFly":12345})");
    EXPECT_TRUE(until([] { return Stage::get().findShown("playerOnlineCount3Label"); }, 1));
}

TEST_F(HomeOnlineTest, WhoHasAGameLeftIsAskedForNoNewOne)
{
    tap("onLineMultiControl");
    post(messages::mainlayerReconnection);
    EXPECT_FALSE(until(isChoosing, 5.5f));
}

// Facebook's window may be closed again. Who logs in later does it for something else.
TEST_F(HomeOnlineTest, TheRankingsOpenAfterTheLoginThatTheyHaveAskedFor)
{
    for (const bool goesOn : {true, false}) {
        Profile::saveFacebookLogin(false);
        tap("rankControl");
        wait(1);
        if (goesOn) {
            tap("onSettings");
            wait(1);
            tap("onBack");
            wait(1);
        }
        Profile::saveFacebookLogin(true);
        post(messages::loginFbSuccessBuddy);
        wait(1);
        EXPECT_EQ(screens::rankings.shown() != nullptr, !goesOn);
    }
}

TEST_F(HomeOnlineTest, TheRankingsDoNotOpenOverWhatAsksForALogin)
{
    for (const char* button : {"rankControl", "stuffButtonControl", "onDailyTasks"}) {
        tap(button);
        wait(1);
    }
    Profile::saveFacebookLogin(true);
    post(messages::loginFbSuccessBuddy);
    wait(1);
    EXPECT_FALSE(screens::rankings.shown());
}
