// The client against the real game server.
#include "Data/RoomNet.h"
#include "ServerProcess.h"
#include "ServerTest.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/UserDao.h"
#include "files/Files.h"

namespace {

class GameServerTest : public ServerTest {
protected:
    GameServerTest()
    {
        // Listening comes before connecting, because the login sends messages that the tests
        // count.
        listen({messages::inGameConnectSuccess, messages::initActivityUiBySwitch, messages::changeUrlSuccess,
            messages::enterRoom, messages::getPlayerCount, messages::playerEnter});
        connectTo(server.mainUrl(), server.friendsUrl());
        // The login ends with a first changeUrlSuccess, so the tests that switch servers count on
        // from 1.
        EXPECT_TRUE(until([&] { return told(messages::changeUrlSuccess) > 0; })) << "no login";
    }

    // As a member the server is started before the constructor's body asks for its addresses. It
    // gets a folder of its own and a fixed day.
    ServerProcess server{SERVER_PROGRAM, writableFolder() + "server", files::packageFolder() + "data", 10,
        {"--day", "2026-06-01 12:00"}};
};

TEST_F(GameServerTest, LogsIn)
{
    EXPECT_EQ(last(messages::inGameConnectSuccess).toInt(), 1);
    EXPECT_EQ(told(messages::initActivityUiBySwitch), 1);
    EXPECT_EQ(UserDao::getInstance()->getUserData()->getGold(), 1000);
    EXPECT_FALSE(UserDao::getInstance()->getUserData()->getId().empty());
}

TEST_F(GameServerTest, AnswersRequests)
{
    EXPECT_TRUE(PlayerService::getInstance()->sendOnlinePlayerCount(1, 3));
    EXPECT_TRUE(until([&] { return told(messages::getPlayerCount) == 1; }));
}

TEST_F(GameServerTest, SwitchesToTheFriendsServerAndBack)
{
    auto* handler = CommandHandler::getInstance();
    EXPECT_TRUE(handler->changeUrl("-1", FriendsServer, RoomFromList));
    // Refused while the first switch is still under way. The type below already names the new
    // server, before the connection stands.
    EXPECT_FALSE(handler->changeUrl("", MainServer, EnterRoom)) << "one switch at a time";
    EXPECT_EQ(handler->urlType(), FriendsServer);
    ASSERT_TRUE(until([&] { return told(messages::changeUrlSuccess) == 2; }));
    // Asked for only after the switch is reported, since the room belongs to the friends' server.
    PlayerService::getInstance()->enterNetRoom(4, 1, Ludo, FriendsRoom, "-1", 0);
    ASSERT_TRUE(until([&] { return told(messages::enterRoom) == 1; }));
    EXPECT_EQ(last(messages::enterRoom).object<RoomNet>()->getRoomCode().size(), 4u);

    EXPECT_TRUE(handler->changeUrl("", MainServer, EnterRoom));
    ASSERT_TRUE(until([&] { return told(messages::changeUrlSuccess) == 3; }));
    EXPECT_FALSE(handler->changeUrl("", MainServer, EnterRoom)) << "already there";
    // The refused call still reports success, at once and without a wait: the count goes from 3 to
    // 4.
    EXPECT_EQ(told(messages::changeUrlSuccess), 4);
}

TEST_F(GameServerTest, FindsOpponentsForAQuickMatch)
{
    PlayerService::getInstance()->enterNetRoom(2, 1, Ludo, OnlineMatch, "", 0);
    // Both conditions share one wait, as the room and its two players arrive in separate messages.
    EXPECT_TRUE(until([&] { return told(messages::enterRoom) == 1 && told(messages::playerEnter) == 2; }));
}

} // namespace
