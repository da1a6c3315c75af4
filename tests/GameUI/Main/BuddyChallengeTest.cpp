#include "Data/InviteNet.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "PeerTest.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"

namespace {

class BuddyChallengeTest : public PeerTest {
protected:
    BuddyChallengeTest()
    {
        GMConfigData::setDataForKey("SocketURL_friend", friends.address());
        const auto invitation = InviteNet::createInstance();
        invitation->setName("Ravi");
        invitation->setRoomCode("1234");
        invitation->setGameType(Ludo);
        UiService::getInstance()->beInvited(invitation.get());
        step(0.5f);
        tap("acceptChallengeControl");
    }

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
    accept(); // on the main server
    EXPECT_EQ(receive(), 1000);
}
