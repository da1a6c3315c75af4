/*
 * Plays a player who accepts a friend's invitation to a Ludo room, with a second socket in the
 * place of the friends' server. The fixture goes as far as the accepted challenge; what each test
 * then makes that server do, or leave undone, decides how the wait ends. The inherited accept()
 * and receive() speak for the main server, friends for the other one.
 */
#include "Data/InviteNet.h"
#include "LibZelkor/Net/MessageCodec.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "PeerTest.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "text/Label.h"

namespace {

class BuddyChallengeTest : public PeerTest {
protected:
    BuddyChallengeTest()
    {
        // The address has to be stored before the tap below, which sets off the call to it.
        GMConfigData::setDataForKey("SocketURL_friend", friends.address());
        const auto invitation = InviteNet::createInstance();
        invitation->setName("Ravi");
        invitation->setRoomCode("1234");
        invitation->setGameType(Ludo);
        UiService::getInstance()->beInvited(invitation.get());
        step(0.5f);
        tap("acceptChallengeControl");
    }

    void answerFromFriends(std::string_view text) { friends.send(messagecodec::encode(text)); }

    // Members are built before the constructor's body runs, so its address can be asked for there.
    SocketPeer friends;
};

} // namespace

// The friends' server does not answer, and the player has enough of waiting.
TEST_F(BuddyChallengeTest, WhoGivesUpOnTheWayIsBackAtHome)
{
    ASSERT_TRUE(until([&] { return friends.isCalled(); }));
    EXPECT_TRUE(screens::loading.shown());
    EXPECT_TRUE(UiService::getInstance()->getIsBeInvited());
    SceneManager::getInstance()->removeCurrentView(nullptr, false); // as the back key does
    EXPECT_FALSE(screens::buddyChallenge.shown());
    EXPECT_FALSE(screens::loading.shown());
    EXPECT_FALSE(UiService::getInstance()->getIsBeInvited());
    // With the invitation given up, the game calls the main server again, and 1000 is the first
    // command to arrive there.
    accept(); // on the main server
    EXPECT_EQ(receive(), 1000);
}

// Whoever could accept once more would leave the room again.
TEST_F(BuddyChallengeTest, TheWayIsCoveredUntilTheLobbyOpens)
{
    ASSERT_TRUE(until([&] { return friends.isCalled(); }));
    friends.acceptSocket();
    ASSERT_TRUE(until(isConnected));
    // The answer to 1029 alone uncovers nothing, even after 5 seconds. The 2000 opens the lobby
    // and takes the loading screen away.
    answerFromFriends(R"({"command":"1029","code":1})");
    wait(5);
    EXPECT_TRUE(screens::loading.shown());
    answerFromFriends(R"({"command":"2000","code":1,"data":{}})");
    EXPECT_TRUE(until([] { return screens::friendsLobby.shown(); }, 1));
    EXPECT_FALSE(screens::loading.shown());
}

TEST_F(BuddyChallengeTest, WhoHasWaitedInVainCanAcceptAgain)
{
    const auto server = [] { return CommandHandler::getInstance()->urlType(); };
    // Nobody accepts the call this time. After 10.5 seconds the game has to have stopped waiting
    // and turned back to the main server.
    step(10.5f);
    EXPECT_EQ(find<Label>("dialogTextLabel")->text(), "Connection lost. Please try again.");
    EXPECT_EQ(server(), MainServer) << "a late answer leads nowhere";
    step(6); // the notice goes
    tap("acceptChallengeControl");
    EXPECT_TRUE(screens::loading.shown());
}
