// What a login says of the player, which the server tells others.
#include "Service/Game/AccountRequests.h"

#include "PeerTest.h"
#include "Service/Game/PlayerService.h"

namespace {

class LoginTest : public PeerTest {
protected:
    // Takes the next login report and cuts out the text between the quotes after the key:
    // "head":"x.png" gives x.png. The whole report stays in body, so a test can look at it
    // further.
    std::string next(const char* key)
    {
        receive(1000);
        const std::string name = std::string("\"") + key + "\":\"";
        const std::size_t start = body.find(name);
        // Without this check, npos plus the length of the name would wrap round to a small offset
        // and unrelated text would be returned.
        if (start == body.npos)
            return "";
        const std::size_t text = start + name.size();
        return body.substr(text, body.find('"', text) - text);
    }
};

} // namespace

// The device's id opens the account. Settings of earlier versions hold it under both names.
TEST_F(LoginTest, NeverNamesThePlayerByTheDevice)
{
    // The first report has left before anything is saved here. It is taken out of the way so that
    // next() reads the one sent in the loop.
    receive(1000);
    Profile::saveFacebookLogin(true);
    Profile::saveDiveceId("an earlier one");
    for (const char* old : {"a device", "heada device_notencrypted.png", "an earlier one"}) {
        Profile::saveHead(old);
        Profile::saveFaceBookId(old);
        AccountRequests::sendUserInfoData(false);
        EXPECT_EQ(next("head"), "AvatarHead_Default.png");
        EXPECT_THAT(body, testing::Not(testing::HasSubstr("faceBookId")));
    }
}

TEST_F(LoginTest, NamesTheFacebookAccountWhileThePlayerIsLoggedInThere)
{
    receive(1000);
    auto* player = PlayerService::getInstance();
    player->saveFaceBookData("Asha|https://graph.facebook.com/7/picture");
    EXPECT_EQ(next("faceBookId"), "") << "the platform has not named it yet";
    EXPECT_THAT(body, testing::Not(testing::HasSubstr(R"("head":"a device)")));
    // Only this call brings the account's id. The data saved above holds a name and a picture's
    // address, and the 7 in that address must not be taken for it.
    player->loginSuccess("7");
    EXPECT_EQ(next("faceBookId"), "7");
    Profile::saveFacebookLogin(false);
    player->sendUserInfoData(false);
    EXPECT_EQ(next("faceBookId"), "");
}
