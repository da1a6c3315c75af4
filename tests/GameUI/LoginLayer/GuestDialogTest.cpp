/*
 * Edits the guest's profile by typing, tapping and going back, and checks that each choice is kept
 * and sent to the server, which the test plays itself, without a confirming button.
 */
#include "GameUI/LoginLayer/GuestDialog.h"

#include "PeerTest.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UserDao.h"
#include "controls/EditBox.h"

using testing::HasSubstr;

namespace {

class GuestDialogTest : public PeerTest {
protected:
    GuestDialogTest()
    {
        screens::home();
        wait(2); // its entrance
        // Takes the requests that home sends until 3004 has come, so the tests start with those
        // out of the way.
        while (receive() != 3004) { } // what it asks by itself
    }
    void open()
    {
        ASSERT_TRUE(screens::editProfile({}));
        wait(0.6f);
    }
    // Goes through a whole round of editing, because the name is taken over when the editing ends.
    // The old text is removed first, as type adds to what is there.
    void typeName(const std::string& name)
    {
        auto* box = find("playerNameInputNode")->firstChild<EditBox>();
        box->beginEditing();
        box->setText("");
        box->type(name);
        box->endEditing();
    }
};

} // namespace

TEST_F(GuestDialogTest, WhatIsChosenReachesTheServerWithoutAPressOnTheButton)
{
    open();
    typeName("Asha");
    receive(1000);
    EXPECT_THAT(body, HasSubstr(R"("fbName":"Asha")"));
    tap(Vec2{350, 640}); // the middle of the list
    wait(0.3f);
    tap("countryCCB");
    wait(0.3f);
    capture("countries.png");
    tap(Vec2{430, 835}); // the first one
    wait(0.3f);
    auto* user = UserDao::getInstance();
    EXPECT_GT(user->getNationId(), 0);
    // Leaving with the back key sends the profile, too. No button has been pressed to save it.
    Stage::get().keyReleased(Key::Back);
    wait(0.1f);
    EXPECT_FALSE(screens::editProfile.shown());
    receive(1000);
    // The second request must carry the whole profile, including the name that was sent before,
    // and not just what has changed since.
    for (const std::string& kept :
        {std::string(R"("fbName":"Asha")"), R"("head":")" + user->getHead(), std::string(R"("nationId":)")})
        EXPECT_THAT(body, HasSubstr(kept));

    open();
    // An empty name and one of blanks are both refused, and the old one stays.
    for (const char* noName : {"", "  "}) {
        typeName(noName);
        EXPECT_EQ(user->getPlayerName(), "Asha");
    }
}

TEST_F(GuestDialogTest, SavesPicturesForTheEye)
{
    UserDao::getInstance()->savePlayerName("Asha");
    for (const int language : {1, 4, 6}) {
        speak(language);
        open();
        capture("edit-" + std::to_string(language) + ".png");
        Stage::get().keyReleased(Key::Back);
        wait(0.5f);
    }
}
