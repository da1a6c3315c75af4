// Dialogs that come and go: only their picture takes its time.
#include "GameTest.h"

#include "GameUI/LoadLayer/LoadDialog.h"
#include "GameUI/Main/CoinsDialog.h"
#include "GameUI/Main/ExitConfirmDialog.h"
#include "GameUI/Main/GetTrimDialog.h"
#include "GameUI/Main/MainLayer.h"
#include "GameUI/SelectLayer/ChooseModeDialog.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "draw/ColorLayer.h"

namespace {

class LayoutDialogTest : public GameTest {
protected:
    // Long enough for a dialog to come in or go out completely.
    static constexpr float outTime = 0.3f;

    static ColorLayer& ground(const LayoutDialog& dialog)
    {
        // The dark layer behind a dialog. It is found by its tag and must exist, as the result is
        // not checked.
        return *dialog.child<ColorLayer>(LayoutDialog::backdropTag);
    }
    // A covered dialog stays open and in the stack; it is only hidden.
    static bool isThere(const LayoutDialog& dialog) { return !dialog.isHidden(); }

    SceneManager& stack = *SceneManager::getInstance();
};

} // namespace

TEST_F(LayoutDialogTest, WhatIsOnItsWayOutIsGone)
{
    int below = 0;
    // Fills the whole design below the dialogs, so it counts each touch that nothing above has
    // taken.
    auto* button = add(Button::create({720, 1280}), -1);
    button->setPosition(360, 640);
    button->on(ControlEvent::TouchUpInside, [&](Ref*, ControlEvent) { ++below; });
    const int before = scene().childCount();
    SceneManager::open<LoadDialog>();
    step(0.5f);
    tap("backControl");
    // Right after the tap the dialog is gone for the stack, for searches and for touches, though
    // its picture is still fading.
    EXPECT_FALSE(SceneManager::isNodeAlreadyAdded<LoadDialog>());
    EXPECT_FALSE(stack.isHaveViewData());
    EXPECT_FALSE(Stage::get().findShown("backControl"));
    tap(Vec2{60, 60});
    // The tap on the dialog's own button did not come through, the one after it did.
    EXPECT_EQ(below, 1);
    step(outTime);
    // Counted with the button but before the dialog, so an equal number means that the picture is
    // gone too.
    EXPECT_EQ(scene().childCount(), before) << "its picture stays for ever";
}

TEST_F(LayoutDialogTest, APanelThatCoversAnotherTakesItsPlaceUntilItGoes)
{
    auto* rules = SceneManager::open<ChooseModeDialog>(nullptr);
    auto* question = SceneManager::open<ExitConfirmDialog>(0);
    EXPECT_TRUE(isThere(*rules)) << "a small one lies on it";
    stack.removeCurrentView(question, false);

    // A dialog can leave through the stack or by being taken from its parent. The one below has to
    // come back at once in both cases, not after the fade.
    for (const bool byTheStack : {true, false}) {
        auto* saves = SceneManager::open<LoadDialog>();
        EXPECT_FALSE(isThere(*rules));
        step(outTime);
        if (byTheStack)
            stack.removeCurrentView(saves, false);
        else
            saves->removeFromParent();
        EXPECT_TRUE(isThere(*rules)) << byTheStack;
        step(outTime);
    }
}

TEST_F(LayoutDialogTest, LightNeverJumps)
{
    auto* rules = SceneManager::open<ChooseModeDialog>(nullptr);
    // A dialog that was never opened has its full darkness, which gives the colour to compare
    // with. It is copied out before the dialog goes.
    const Color4 night = ground(*ChooseModeDialog::createInstance(nullptr)).fill();
    EXPECT_EQ(ground(*rules).fill().a, 0) << "it begins clear";
    step(outTime);
    EXPECT_EQ(ground(*rules).fill(), night);

    // Held here because its ground is still looked at after it has left the stack.
    RefPtr<LayoutDialog> question(SceneManager::open<ExitConfirmDialog>(0));
    EXPECT_EQ(ground(*question).fill().a, 0) << "the one below is still seen in its light";
    step(outTime);
    EXPECT_EQ(ground(*question).fill(), night);
    EXPECT_EQ(ground(*rules).fill(), night) << "what lies below both";
    stack.removeCurrentView(question, false);
    // On leaving it stays dark, so that a successor can take the darkness over.
    EXPECT_EQ(ground(*question).fill(), night);

    auto* next = SceneManager::open<ExitConfirmDialog>(0);
    EXPECT_EQ(ground(*next).fill(), night) << "it begins as dark as the last one was";
    // Cleared in the same moment, or two dark layers would lie over each other and the screen
    // would darken for an instant.
    EXPECT_EQ(ground(*question).fill().a, 0);
    stack.removeCurrentView(next, false);

    RefPtr<LayoutDialog> kept(rules);
    stack.removeCurrentView(rules, false);
    step(outTime);
    EXPECT_EQ(ground(*kept).fill(), night) << "it may open again";
}

TEST_F(LayoutDialogTest, TheDarkGroundCoversScreensOfAnyShape)
{
    // The design's own shape, two taller ones and one that is wider than high.
    for (const Size screen : {Size{720, 1280}, {720, 1400}, {720, 1600}, {1000, 700}}) {
        Stage::get().setFrameSize(screen);
        auto* question = SceneManager::open<ExitConfirmDialog>(0);
        const Node& dark = ground(*question);
        // Two opposite corners, brought to the stage, show whether the layer spans all of it. The
        // hundredth leaves room for rounding.
        const Vec2 low = dark.toStage({}), high = dark.toStage({dark.size().width, dark.size().height});
        const Size stage = Stage::get().designSize();
        EXPECT_TRUE(low.x < 0.01f && low.y < 0.01f) << screen.height;
        EXPECT_TRUE(high.x > stage.width - 0.01f && high.y > stage.height - 0.01f) << screen.height;
        stack.removeCurrentView(question, false);
    }
}

// The design is stretched to the screen, what turns in it must not be.
TEST_F(LayoutDialogTest, PanelsKeepTheirShapeWhileTheySwing)
{
    for (const Size screen : {Size{720, 1280}, {1080, 2340}, {1280, 800}}) {
        Stage::get().setFrameSize(screen);
        const Vec2 pixels = Stage::get().pixelsPerUnit();
        // Turned by 30 degrees and doubled, with no movement.
        const Transform turned = swung({}, 30, 2);
        // A unit may cover more pixels in height than in width. With 1.5 across and 2 up, a rise
        // of 1 unit is 2 pixels, or 1.33 measured in widths. In this measure the two sides must
        // stay at a right angle and have length 2, or the panel would look skewed.
        const Vec2 across{turned.a, turned.b * pixels.y / pixels.x}; // what becomes of a pixel's sides
        const Vec2 up{turned.c * pixels.x / pixels.y, turned.d};
        EXPECT_NEAR(across.x * up.x + across.y * up.y, 0, 0.001f) << screen.width << ": it leans";
        EXPECT_NEAR(std::hypot(across.x, across.y), 2, 0.001f) << screen.width;
        EXPECT_NEAR(std::hypot(up.x, up.y), 2, 0.001f) << screen.width;
    }
}

TEST_F(LayoutDialogTest, OneThatTakesAnothersPlaceKeepsItsNight)
{
    auto* rules = SceneManager::open<ChooseModeDialog>(nullptr);
    step(outTime);
    const Color4 night = ground(*rules).fill();
    auto* saves = SceneManager::open<LoadDialog>();
    // Looked at once right away and once after the change: the ground below keeps its darkness
    // both times, and the new one adds none of its own.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(ground(*rules).fill(), night);
        EXPECT_TRUE(ground(*saves).fill().a == 0 || !ground(*saves).isVisible());
        step(outTime);
    }
}

TEST_F(LayoutDialogTest, OfTwoThatOpenTogetherOnlyTheUpperOneComesIn)
{
    // Opened first and covered before a single frame has passed, so its coins must not start to
    // fall unseen.
    auto* coins = dynamic_cast<CoinsDialog*>(screens::coinsReceived(100));
    auto* frame = SceneManager::open<GetTrimDialog>(10001);
    step(outTime);
    const auto isRaining = [&] { return coins->getNodeFromMap("coinsEffectDisplayNode")->childCount() > 0; };
    EXPECT_FALSE(isRaining());
    // Only when the upper one leaves does the lower one make its entrance.
    stack.removeCurrentView(frame, false);
    step(0.1f);
    EXPECT_TRUE(isRaining()) << "now one sees them";
}

TEST_F(LayoutDialogTest, OneThatComesLaterKeepsTouchesFromWhatIsStillSeen)
{
    constexpr float later = 0.5f;
    int below = 0;
    auto* button = add(Button::create({720, 1280}), -1);
    button->setPosition(360, 640);
    button->on(ControlEvent::TouchUpInside, [&](Ref*, ControlEvent) { ++below; });
    auto* rules = SceneManager::open<ChooseModeDialog>(nullptr);
    step(outTime);
    auto* saves = SceneManager::open<LoadDialog>();
    saves->comeAfter(later);
    // Just before its time the new dialog is not seen yet and the old one still is, but touches
    // are already kept from what lies below.
    step(later - 0.1f);
    tap(Vec2{60, 60});
    EXPECT_EQ(below, 0);
    EXPECT_TRUE(isThere(*rules));
    // Naming no dialog means the current one. The waiting dialog must not be taken for it.
    stack.removeCurrentView(nullptr, false);
    EXPECT_EQ(SceneManager::isNodeAlreadyAdded<LoadDialog>(), saves) << "nobody means what he does not see";
    // Now the full delay has passed and the covering takes effect.
    step(0.1f);
    EXPECT_FALSE(isThere(*rules));
}

TEST_F(LayoutDialogTest, ANewScreenIsThereWhileTheLastOneFades)
{
    screens::home();
    step(1);
    // Does not keep the old screen alive, so it tells when that is really destroyed.
    const WeakPtr<Node> home(screens::home.shown());
    screens::home();
    step(0.02f);
    EXPECT_FALSE(home) << "only its picture is kept";
    ASSERT_TRUE(screens::home.shown());
    EXPECT_TRUE(screens::home.shown()->isShown());
    // The buttons of the new screen can be found while the old picture still covers it in part.
    EXPECT_TRUE(Stage::get().findShown("playVsAIControl"));
    step(1);
    // After the change nothing of the fade may be left on the dice.
    EXPECT_EQ(screens::home.shown()->travellingDice()->opacity(), 255);
}
