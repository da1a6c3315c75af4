// A double tap is one press, and so is the haste of a child.
#include "GameTest.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Screens.h"

namespace {

class DoubleTapTest : public GameTest {
protected:
    DoubleTapTest()
    {
        screens::home();
        step(2); // its entrance
    }
    static bool isMenuOpen() { return Stage::get().findShown("mailControl"); }
    // Gives a point on the stage and not a node, so that later taps hit the same place whatever
    // has opened over it. A node of 100 x 40 is asked for its own point (50, 20).
    Vec2 middleOf(std::string_view name) const
    {
        const Node* node = find(name);
        return node->toStage({node->size().width / 2, node->size().height / 2});
    }
};

} // namespace

TEST_F(DoubleTapTest, LeavesWhatItHasOpened)
{
    constexpr Vec2 beside{360, 1270};
    const std::pair<const char*, std::function<bool()>> cases[]{
        {"addCoinControl", [] { return screens::notice.shown() != nullptr; }}, // there is no line
        {"onSettings", [] { return screens::settings.shown() != nullptr; }},
        {"stuffButtonControl", isMenuOpen},
    };
    // These are 27 rounds on one home screen. Each has to end with everything closed, or the next
    // would start on a covered button.
    for (const auto& [button, isOpen] : cases)
        for (const float pause : {0.05f, 0.15f, 0.25f})
            for (const int taps : {2, 3, 6}) {
                SCOPED_TRACE(button + (" " + std::to_string(taps)) + " times, " + std::to_string(pause));
                const Vec2 place = middleOf(button);
                for (int i = 0; i < taps; ++i) {
                    tap(place);
                    // Looked at after every tap: if each tap counted, three of them would open,
                    // close and open again, and the end alone would look right.
                    EXPECT_TRUE(isOpen()) << i;
                    step(pause);
                }
                // Without this rest the tap beside could still pass for one of the hasty ones and
                // close nothing.
                step(0.5f);
                tap(beside);
                step(0.5f);
                EXPECT_FALSE(isOpen());
            }
}

TEST_F(DoubleTapTest, ChoosesNothingInWhatItHasOpened)
{
    // Taken before the first tap, as the second one is meant for whatever lies at this place by
    // then.
    const Vec2 place = middleOf("playVsAIControl");
    for (int i = 0; i < 2; ++i) {
        tap(place);
        step(0.2f);
    }
    step(1);
    EXPECT_TRUE(Stage::get().findShown("onSinglePlayer")) << "the first question waits";
}

TEST_F(DoubleTapTest, ClosesOneOfTwoAndSoonTheOther)
{
    constexpr Vec2 back{88, 102}; // beside the settings, too
    for (const float pause : {0.1f, 0.2f, 0.25f}) {
        SCOPED_TRACE(pause);
        screens::settings();
        step(0.5f);
        screens::rules(1);
        step(0.5f);
        // The first tap closes the rules. The second comes 0.1 to 0.25 seconds later and has to
        // spare the settings below.
        for (int i = 0; i < 2; ++i) {
            tap(back);
            EXPECT_FALSE(screens::rules.shown());
            EXPECT_TRUE(screens::settings.shown());
            step(pause);
        }
        // Haste must not hold the player up for long. With a pause of 0.1 the five taps come at 0,
        // 0.1, 0.2, 0.3 and 0.4 seconds, and one of the last three has to close the settings.
        for (int i = 0; i < 3; ++i) { // without a rest
            tap(back);
            step(pause);
        }
        EXPECT_FALSE(screens::settings.shown());
        step(0.5f);
    }
}

TEST_F(DoubleTapTest, SparesWhatLayBelowADialogThatItClosesButPassesANotice)
{
    const Vec2 gear = middleOf("onSettings");
    screens::settings();
    step(0.5f);
    tap(gear);
    step(0.2f);
    tap(gear);
    EXPECT_FALSE(screens::settings.shown());

    step(0.3f);
    screens::notice("Hello", 1, {});
    step(0.5f);
    tap(gear);
    EXPECT_FALSE(screens::notice.shown());
    // No time passes between this tap and the one before, and yet it counts: a notice that closes
    // holds back no tap, unlike the settings above.
    tap(gear);
    EXPECT_TRUE(screens::settings.shown());
}

// Whoever knows the menus clicks through them.
TEST_F(DoubleTapTest, IsNoQuickWayThroughTheMenus)
{
    // At 0.4 seconds the pause is longer than those of the hasty taps above, 0.25 at most, so each
    // button has to answer.
    for (const char* button : {"playVsAIControl", "onSinglePlayer", "classicModeControl", "playControl"}) {
        tap(button);
        step(0.4f);
    }
    EXPECT_TRUE(GameService::getInstance()->getIsGaming());
}
