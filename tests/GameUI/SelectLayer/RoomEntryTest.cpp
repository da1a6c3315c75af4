// The ways into a room of the server, which takes its time.
#include "Data/Messages.h"
#include "GameUI/SelectLayer/OnlineSearchLayer.h"
#include "GameUI/SelectLayer/SelectPlayerNumAndColorDialog.h"
#include "GameUI/SelectLayer/SelectRoomDialog.h"
#include "PeerTest.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"

namespace {

class RoomEntryTest : public PeerTest {
protected:
    void press(std::string_view button)
    {
        wait(0.6f); // it may still be coming in
        tap(button);
    }
    // How often the game has asked for a room, or for something else, since the last time.
    int asked(int what = 2000)
    {
        constexpr int mark = 2025;
        PlayerService::getInstance()->sendWaitLongtime();
        wait(0.1f);
        int count = 0;
        for (int command = receive(); command != mark; command = receive())
            count += command == what;
        return count;
    }
    template <class T> static bool isOpen() { return SceneManager::isNodeAlreadyAdded<T>(); }

    GameService& game = *GameService::getInstance();
};

} // namespace

// Who went away meanwhile would be given a seat all the same, and lose the stake.
TEST_F(RoomEntryTest, NobodyLeavesBeforeTheAnswer)
{
    game.choose(Ludo, OnlineMatch);
    for (const bool isLudo : {true, false}) {
        screens::home();
        wait(0.1f);
        if (isLudo)
            SceneManager::open<SelectPlayerNumAndColorDialog>(OnlineMatch, Ludo);
        else
            SceneManager::open<SelectRoomDialog>();
        asked();
        press("playControl");
        press("playControl");
        Stage::get().keyReleased(Key::Back);
        EXPECT_EQ(asked(), 1);

        answer(R"({"command":"2000","code":3})");
        ASSERT_TRUE(until([] { return screens::notice.shown(); }));
        EXPECT_FALSE(scene().child(GeneralLoading));
        ASSERT_TRUE(until([] { return !screens::notice.shown(); }));
        press("playControl");
        answer(R"({"command":"2000","code":1,"data":{}})");
        EXPECT_TRUE(until(isOpen<OnlineSearchLayer>, 1));
    }
}

TEST_F(RoomEntryTest, ASeatThatComesTooLateIsGivenBack)
{
    PlayerService::getInstance()->enterNetRoom(2, 1, Ludo, OnlineMatch, "", 0);
    receive(2000);
    answer(R"({"command":"2000","code":1,"data":{}})");
    wait(0.1f);
    PlayerService::getInstance()->sendWaitLongtime();
    EXPECT_EQ(receive(), 3002);

    // Two answers to one who has asked twice: the search goes on.
    UiService::getInstance()->showOnlineSearchLayer(2, 1, Ludo, OnlineMatch);
    answer(R"({"command":"2000","code":1,"data":{}})");
    EXPECT_EQ(receive(), 2025);
    EXPECT_EQ(asked(3002), 0);
}

// The server has ended the match: it can't be played again, but another one by the same rules can.
TEST_F(RoomEntryTest, AfterAMatchNewRivalsAreSearched)
{
    GameService::Start start{.mode = OnlineMatch, .playerCount = 2};
    start.room = UserDao::getInstance()->getRoomInfo(2, 3);
    UserDao::getInstance()->getUserData()->setId("me");
    for (int number : {1, 3}) {
        start.players[number] = makeRef<PlayerData>(0, "Player", "", -1, 1, 1, 3);
        start.players[number]->setPlayerNum(number);
        start.players[number]->setIsActivity(true);
        start.players[number]->setId(number == 1 ? "me" : "rival");
    }
    game.choose(Ludo, OnlineMatch, Quick);
    game.startPlayGame(std::move(start));
    post(messages::onlineGameStart);
    post(messages::gameOver, 1);
    wait(2); // the winner is celebrated
    EXPECT_TRUE(Stage::get().findShown("addBuddy2Control"));
    press("continueControl");
    EXPECT_TRUE(game.getIsGaming());
    receive(3002);
    receive(2000);
    EXPECT_THAT(body, testing::HasSubstr(R"("roomId":3)"));
    EXPECT_THAT(body, testing::HasSubstr(R"("flyType":2)"));
    answer(R"({"command":"2000","code":1,"data":{}})");
    EXPECT_TRUE(until(isOpen<OnlineSearchLayer>, 1));
    EXPECT_FALSE(game.getIsGaming());
    EXPECT_TRUE(game.isQuick());
}
