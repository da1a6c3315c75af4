/*
 * Follows the guide through a player's first game and looks at the dialog that it lays over the
 * scene: which step it shows, where its light falls and when it gives way. The tests put "guide_1"
 * to 0 before a game that is to teach, then drive it by taps and passing time. The step is read
 * from the guide, the point thrown from the game.
 */
#include "GameUI/Main/GuideDialog.h"

#include "Data/UserSettings.h"
#include "GameTest.h"
#include "GameUI/BaseLayer/GameLayer.h"
#include "GameUI/Main/GuideHandCell.h"
#include "GameUI/SelectLayer/MultiSelectDialog.h"
#include "Service/Game/GameService.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/SceneManager.h"
#include "controls/Button.h"
#include "draw/ClipNode.h"

namespace {

class GuideDialogTest : public GameTest {
protected:
    bool isOpen() const { return scene().firstChild<GuideDialog>(); }
    void tapThrow()
    {
        // The two seconds let the die come to rest and the next lesson open before a test looks.
        tap("throwControl1");
        step(2);
    }
    void tapWhereTheHandPoints()
    {
        // The hand's own origin, seen from the stage, is the place it points to, so no test has to
        // know the pawn's. The dialog must be open: nothing here checks whether it is found.
        tap(scene().firstChild<GuideDialog>()->firstChild<GuideHandCell>()->toStage({}));
    }

    GameService& game = *GameService::getInstance();
    GuideService& guide = *GuideService::getInstance();
};

} // namespace

// Four sixes are too good to be true, so the lesson sees to it that the player throws three and a five.
TEST_F(GuideDialogTest, TeachesTheFirstGame)
{
    settings::save("guide_1", 0);
    guide.guideAIStartGame(Classic);
    step(1);
    ASSERT_TRUE(isOpen());
    tap({600, 200}); // beside the dice
    step(1);
    EXPECT_EQ(guide.getStep(), 2);

    // From step 2 the first throw, a six, leads to 3 and its pawn to 4; the second six leads to 5
    // and its pawn to 6. The third throw is the five, and no dialog follows.
    for (const int lesson : {3, 5}) {
        tapThrow();
        EXPECT_EQ(game.getCurPoint(), 6);
        EXPECT_EQ(guide.getStep(), lesson);
        tap({600, 200}); // no pawn there: the lesson waits
        EXPECT_TRUE(isOpen());
        tapWhereTheHandPoints();
        EXPECT_FALSE(isOpen());
        step(2);
        EXPECT_EQ(guide.getStep(), lesson + 1);
    }
    tapThrow();
    EXPECT_EQ(game.getCurPoint(), 5);
    EXPECT_FALSE(isOpen());
}

// The base lies in the board's corner: there the light ends. On the right it shows the pawn that is out.
TEST_F(GuideDialogTest, TheLightStaysOnTheBoardOnScreensOfAnyShape)
{
    constexpr int whichPawn = 5;
    for (const Size screen : {Size{720, 1280}, {1080, 2340}, {1536, 2048}, {1280, 800}}) {
        Stage::get().setFrameSize(screen);
        guide.guideAIStartGame(Classic);
        step(1);
        // The start may have opened a dialog of its own. It goes first, so that the one found
        // below is the one asked for here.
        guide.removeGuideUI();
        guide.showGuide(ClassicGuide, whichPawn);
        const Vec2 pixels = Stage::get().pixelsPerUnit();
        const auto* darkness = scene().firstChild<GuideDialog>()->firstChild<ClipNode>();
        const Rect light = darkness->stencil()->boundingBox();
        const Node& base = *find("basePlayer1Sprite");
        const Vec2 low = base.toStage({}), high = base.toStage({base.size().width, base.size().height});
        // Measured in pixels, because a unit of the stage may be of different length across and
        // upwards. If the light reaches 4 pixels below the base, it has to reach 3.9 to 4.1 to its
        // left and more than 20 to its right.
        const float below = (low.y - light.bottom()) * pixels.y;
        EXPECT_GT(below, 0);
        EXPECT_NEAR((low.x - light.left()) * pixels.x, below, 0.1f) << screen.width;
        EXPECT_GT((light.right() - high.x) * pixels.x, 5 * below) << screen.width;
        guide.removeGuideUI();
        // The next screen shape starts a game of its own, so this one has to end.
        game.gameDestroy(RestartInPlace);
    }
}

TEST_F(GuideDialogTest, LaysNoLessonOverAnotherWhenThePlayerThrowsAtOnce)
{
    for (const int point : {6, 3}) {
        SCOPED_TRACE(point);
        settings::save("guide_1", 0);
        guide.guideAIStartGame(Classic);
        // Hardly any time passes before the throw, so it comes while the first lesson may still be
        // about to open.
        frames();
        scene().firstChild<GameLayer>()->testPoint(point);
        step(2);
        EXPECT_EQ(isOpen(), point == 6);
        if (point == 6)
            tapWhereTheHandPoints();
        // After a six as after a three, the turn has to be the player's again by now.
        step(5);
        EXPECT_TRUE(game.awaitsThrow()) << "the game goes on";
        EXPECT_FALSE(game.isComputer(game.getCurPlayerIndex()));
    }
}

// The back key closes no step. Once one is gone, the player throws without its help.
TEST_F(GuideDialogTest, SpeaksOfASixOnlyWhenThePlayerHasOne)
{
    settings::save("guide_1", 0);
    guide.guideAIStartGame(Classic);
    step(1);
    Stage::get().keyReleased(Key::Back);
    frames();
    ASSERT_TRUE(isOpen());
    guide.removeGuideUI();
    ASSERT_FALSE(isOpen());
    // Throws whenever it is the player's turn, until a lesson opens. The 200 rounds of half a
    // second end the test after 100 seconds of game time if none does.
    for (int turn = 0; turn < 200 && !isOpen(); ++turn) {
        if (game.awaitsThrow() && !game.isComputer(game.getCurPlayerIndex()))
            tap("throwControl1");
        step(0.5f);
    }
    ASSERT_TRUE(isOpen());
    EXPECT_EQ(guide.getStep(), 3);
    EXPECT_EQ(game.getCurPoint(), 6);
    // The computer throws sixes too, and the lesson must not open on one of those.
    EXPECT_FALSE(game.isComputer(game.getCurPlayerIndex()));
}

// A hint on a screen stands in nobody's way.
TEST_F(GuideDialogTest, HintsLetTouchesThroughAndGoByThemselves)
{
    SceneManager::open<MultiSelectDialog>(Ludo);
    step(0.5f);
    guide.showGuide(LoadGuide, 1);
    // The hint has to go between 4.8 and 5.2 seconds after it came.
    step(4.8f);
    EXPECT_TRUE(isOpen());
    step(0.4f);
    EXPECT_FALSE(isOpen());
    EXPECT_FALSE(guide.checkGuide(LoadGuide, 1));

    guide.showGuide(LoadGuide, 1);
    // One tap does two things: it sends the hint away and still reaches the button below, which is
    // disabled once it is chosen.
    tap("chooseCountControl4");
    step(0.1f);
    EXPECT_FALSE(isOpen());
    EXPECT_FALSE(find<Button>("chooseCountControl4")->isEnabled());
}
