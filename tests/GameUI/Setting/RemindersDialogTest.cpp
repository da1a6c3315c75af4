/*
 * Holds the example screen to its page in the docs and tries it out through a door. The sources
 * are read from the source folder, and the layout is copied to where the game looks for it.
 */
#include "GameUI/Setting/RemindersDialog.h"

#include "GameTest.h"
#include "Service/Game/Screens.h"
#include "files/Files.h"

// constinit has the door ready before any code runs at start-up, so that the answer below can
// register with it.
static constinit Door<screens::Text> reminders;
static const Answers<RemindersDialog> door{reminders};

// The screen that docs/screens.md shows.
class RemindersDialogTest : public GameTest {
protected:
    static std::string source(const std::string& name) { return files::readText(SOURCE_FOLDER "/" + name); }
    static std::string part(const char* ending)
    {
        return source("tests/GameUI/Setting/RemindersDialog" + std::string(ending));
    }
};

TEST_F(RemindersDialogTest, ThePageShowsEveryLineOfIt)
{
    const std::string page = source("docs/screens.md");
    for (const char* ending : {".ccbi", ".h", ".cpp"}) {
        const std::string text = part(ending);
        EXPECT_FALSE(text.empty());
        // The text must start on a line of its own and be followed directly by the closing fence,
        // so one changed character fails.
        EXPECT_NE(page.find("\n" + text + "```"), page.npos) << "copy RemindersDialog" << ending << " there";
    }
}

TEST_F(RemindersDialogTest, ADoorOpensItAndItsSwitchesAreKept)
{
    EXPECT_FALSE(reminders("Ann")) << "without its layout";
    files::write(writableFolder() + "Resources/ui/ccb/RemindersDialog.ccbi", part(".ccbi"));
    // Needed after the write, as the attempt above has already looked for the layout in vain.
    layout::forgetFiles();
    // The first round switches the light on and closes the dialog; the second must find it on
    // without a tap.
    for (const bool wasOn : {false, true}) {
        LayoutLayer* dialog = reminders("Ann");
        ASSERT_TRUE(dialog);
        EXPECT_EQ(reminders.shown(), dialog);
        step(0.5f);
        EXPECT_EQ(find<Label>("playerLabel")->text(), "Ann");
        const Node* light = dialog->getNodeFromMap("reminder2Sprite");
        EXPECT_EQ(light->isVisible(), wasOn);
        if (!wasOn)
            tap("Text_menuTasks");
        EXPECT_TRUE(light->isVisible());
        capture("reminders.png");
        step(0.3f);
        tap("onBack");
        EXPECT_FALSE(reminders.shown());
    }
}

TEST_F(RemindersDialogTest, ADoorWithoutAScreenOpensNothing)
{
    static constinit Door<int> unanswered;
    EXPECT_FALSE(unanswered(1));
    EXPECT_FALSE(unanswered.shown());
}
