// What a player sets is kept at once, and the game speaks the chosen language everywhere.
#include "Data/Texts.h"
#include "Data/UserSettings.h"
#include "GameTest.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "Service/Game/Screens.h"
#include "Service/Game/SoundService.h"
#include "text/Label.h"

class SettingDialogTest : public GameTest {
protected:
    // Steps the stage before and after the tap, so a test can press several buttons in a row
    // without pauses of its own.
    void press(std::string_view button)
    {
        step(0.5f); // dialogs take no press while they open, and none right after another
        tap(button);
        step(0.1f);
    }
    std::string text(std::string_view label) const { return find<Label>(label)->text(); }
};

TEST_F(SettingDialogTest, SwitchesAreKeptAtOnce)
{
    screens::settings();
    press("onMusic");
    press("onSound");
    press("onVibration");
    press("onChat");
    // False goes with the off signs looked for below: music and effects are silent when these
    // return false.
    EXPECT_FALSE(SoundService::getInstance()->getIsMuteOpen());
    EXPECT_FALSE(SoundService::getInstance()->getIsEffectMuteOpen());
    // Vibration runs against the other three: one press leaves 1 here and no off sign below, while
    // music, sound and chat show theirs.
    EXPECT_EQ(settings::number("tremble_status"), 1);
    EXPECT_EQ(settings::number("IsChat_status", 1), 0);

    press("onBack");
    EXPECT_FALSE(screens::settings.shown());
    // Opened anew, so the signs come from what was kept and not from the dialog that took the
    // presses.
    screens::settings();
    for (const char* sign : {"musicOffIconSprite", "soundOffIconSprite", "chatOffIconSprite"})
        EXPECT_TRUE(Stage::get().findShown(sign)) << sign;
    EXPECT_FALSE(Stage::get().findShown("vibrationOffIconSprite"));
}

TEST_F(SettingDialogTest, ATapBesideClosesIt)
{
    for (const Size screen : {Size{720, 1280}, Size{720, 1600}, Size{960, 1280}}) {
        SCOPED_TRACE(screen.width / screen.height);
        Stage::get().setFrameSize(screen);
        screens::settings();
        // No step lies between opening and this tap, so it must be ignored. The half second after
        // it lets the dialog finish opening before the taps that count.
        tap(Vec2{5, 5});
        step(0.5f);
        ASSERT_TRUE(screens::settings.shown()) << "it was still on its way in";
        const Node* panel = screens::settings.shown()->child(LayoutDialog::panelTag);
        const Node* title = find("Text_settings");
        // Both points belong to the dialog and must leave it open. They are worked out from the
        // nodes' own sizes, so they hold for each of the three frames.
        for (const Vec2 point : {panel->toStage({panel->size().width - 5, 300}),
                 title->toStage({title->size().width / 2, title->size().height - 5})}) {
            tap(point);
            EXPECT_TRUE(screens::settings.shown());
        }
        // Ten units to the right of the first point, just past the panel's edge, the same tap
        // closes the dialog.
        tap(panel->toStage({panel->size().width + 5, 300}));
        EXPECT_FALSE(screens::settings.shown());
    }
}

TEST_F(SettingDialogTest, AnotherLanguageBeginsWithTheHomeScreen)
{
    screens::home();
    screens::settings();
    press("languageENControl");
    press("languageTAMControl");
    EXPECT_EQ(text("Text_settingsLanguage"), "Language") << "nothing changes before it is confirmed";
    press("okayControl");
    step(1);
    // Two languages were pressed, and the last one counts: TAM is language 6.
    EXPECT_EQ(Texts::getLanguage(), 6);
    EXPECT_FALSE(screens::settings.shown());
    EXPECT_EQ(text("Text_homeComputer"), "கணினி");
}

TEST_F(SettingDialogTest, RulesOpenOnTheirPageAndKnowNoOther)
{
    struct {
        int tab;
        const char* text;
    } cases[] = {
        {1, "Rule2Page1"}, {3, "RulesLocal1"}, {5, "RulesBuddies1"}, {0, "Rule2Page1"}, {6, "Rule2Page1"}};
    for (const auto& c : cases) {
        screens::rules(c.tab);
        // Index 4 is the character after "Rule": '2' in "Rule2Page1" but 's' in "RulesLocal1", and
        // the two kinds of page name their first label differently. Tabs 0 and 6 fall back to the
        // page of tab 1.
        const char* first = c.text[4] == '2' ? "page2InfoTextLabel" : "page1InfoText1Label";
        EXPECT_EQ(text(first), Texts::getNameByNode(c.text)) << c.tab;
        press("onBack");
    }
}
