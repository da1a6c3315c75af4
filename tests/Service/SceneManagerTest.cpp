/*
 * Opens small views through the shared scene manager and checks which one is on top, who hears the
 * back key and which scene remains. Views go straight into the scene or wait in a queue until a
 * message calls for the next one. Time matters throughout: a view takes the back key only some
 * moments after it has opened, so the tests step the clock before pressing it.
 */
#include "GameTest.h"

#include "Data/Messages.h"
#include "GameUI/Main/CommonDialog.h"
#include "GameUI/Main/MainLayer.h"
#include "GameUI/Main/NetLoadingDialog.h"
#include "LibZelkor/Factory/SceneFactory.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "Service/Game/SceneManager.h"

namespace {

// A view that counts how often it was asked to close.
class View : public LayoutDialog {
public:
    static RefPtr<View> create() { return createObject<View>(); }
    // Only counts and does not close, so the view stays on top and a second back key could reach
    // it again.
    void onBack() { ++asked; }
    // Ties the name to the handler, which lets closeWith("onBack") find it without a layout file.
    void bind(LayoutBinder& layout) override { layout.click("onBack", &View::onBack); }
    void comeBack() override { ++seenAgain; }
    int asked = 0;
    int seenAgain = 0;
};

class SceneManagerTest : public GameTest {
protected:
    // The returned pointer keeps the view alive after it has left the scene, so a test can still
    // ask for its parent. With z left at 0 the name chooses the layer.
    RefPtr<View> open(const char* name, int z = 0)
    {
        auto view = View::create();
        stack.addNodeToScene(name, view, z);
        return view;
    }
    // No view is named, which means whichever is on top.
    void pressBack() { stack.removeCurrentView(nullptr, false); }

    SceneManager& stack = *SceneManager::getInstance();
};

} // namespace

TEST_F(SceneManagerTest, TheBackKeyClosesTheTopViewOnceItIsReady)
{
    auto below = open("Below");
    step(1);
    auto top = open("Top");
    pressBack();
    EXPECT_TRUE(top->parent()) << "a view that has just opened takes no back key";
    step(0.4f);
    pressBack();
    EXPECT_FALSE(top->parent());
    EXPECT_EQ(stack.getCurClassName(), "Below");
    // The lower view became ready long ago, so it needs no new waiting time once it is on top
    // again.
    pressBack();
    EXPECT_FALSE(below->parent());
    EXPECT_FALSE(stack.isHaveViewData());
}

TEST_F(SceneManagerTest, TheCloseHandlerHearsTheBackKeyOnceUnlessTheClickGuardRefusedIt)
{
    auto view = open("View");
    view->closeWith("onBack");
    step(0.4f);
    // Stands for a click a moment ago. The guard against double clicks then refuses the back key,
    // and that refused key must not use up the one chance: after 0.3 the next press is heard, and
    // later ones are not.
    EXPECT_TRUE(view->isTouchUpInside(nullptr, ControlEvent::TouchUpInside)); // some button
    pressBack();
    EXPECT_EQ(view->asked, 0);
    step(0.3f);
    pressBack();
    pressBack();
    step(0.3f);
    pressBack();
    EXPECT_EQ(view->asked, 1);
}

TEST_F(SceneManagerTest, ACloseHandlerThatAsksNoGuardHearsTheBackKeyOnceWhateverTheClicks)
{
    auto view = open("View");
    // Calls the view directly, past the click guard, so switching clicks off does not hold it
    // back. The pointer is captured by reference; a copy would make the view own itself and never
    // be freed.
    view->setCloseCallback([&](Ref*, ControlEvent) { view->onBack(); });
    view->setIsClick(false);
    step(0.4f);
    pressBack();
    pressBack();
    EXPECT_EQ(view->asked, 1);
}

TEST_F(SceneManagerTest, TheViewBelowHearsThatItIsSeenAgain)
{
    const auto below = open("Below");
    const auto cover = add(Node::create());
    // Takes the cover away and tells the view of the given type beneath it. One child is left, the
    // view itself.
    SceneManager::returnToPreviousView<View>(cover);
    EXPECT_EQ(scene().childCount(), 1);
    EXPECT_EQ(below->seenAgain, 1);
}

TEST_F(SceneManagerTest, NamesChooseTheLayerUnlessTheCallerDoes)
{
    // The name gives 20 for this dialog and 0 for the setting dialog; a z other than 0 from the
    // caller wins over the name.
    EXPECT_EQ(open("ExitDialog")->z(), 20);
    EXPECT_EQ(open("ExitDialog", 5)->z(), 5);
    EXPECT_EQ(open("SettingDialog")->z(), 0);
}

TEST_F(SceneManagerTest, WaitingDialogsComeOneAfterTheOtherByName)
{
    auto trim = View::create();
    auto coins = View::create();
    // The last argument makes the dialog wait and not open at once. The queue goes by name and not
    // by arrival: "GetDialog" comes before "GetTrimDialog" although it was added later.
    stack.addNodeToScene("GetTrimDialog", trim, 0, false);
    stack.addNodeToScene("GetDialog", coins, 0, false);
    stack.addNodeToScene("GetDialog", View::create(), 0, false); // dropped: one of that name waits
    EXPECT_FALSE(coins->parent());
    post(messages::playNextTip);
    EXPECT_TRUE(coins->parent());
    stack.removeCurrentView(coins, false);
    post(messages::playNextTip);
    EXPECT_TRUE(trim->parent());
    stack.removeCurrentView(trim, false);
    // Nothing opens any more, which shows that the second "GetDialog" was never queued.
    post(messages::playNextTip);
    EXPECT_FALSE(stack.isHaveViewData());
}

TEST_F(SceneManagerTest, AViewMayCloseItselfAndReplaceTheSceneInItsOwnHandler)
{
    class Leaving : public View {
    public:
        void onTouchEnded(const Touch&) override
        {
            // The view leaves the scene and the scene itself is replaced while this handler still
            // runs. The test holds no pointer to the view, so it must be kept alive by others
            // until the handler returns.
            removeMyFromParent(true);
            SceneManager::getInstance()->replaceScene(View::create(), "Next");
        }
    };
    stack.addNodeToScene("Leaving", createObject<Leaving>());
    step(0.1f);
    tap(Vec2{360, 640});
    EXPECT_EQ(stack.getSceneClassName(), "Next");
    EXPECT_FALSE(stack.isHaveViewData());
}

TEST_F(SceneManagerTest, APushedSceneGoesBackToTheOneBelowOrHome)
{
    stack.replaceScene(View::create(), "Below");
    step(0.1f);
    // Kept only to compare addresses: popping must bring back this very scene and not a new one of
    // the same kind.
    const Node* below = &scene();
    auto shop = View::create();
    shop->setIsPopScene(true);
    stack.pushScene(shop);
    step(0.1f);
    open("Dialog"); // says nothing about popping: it must not turn the way back into a new home screen
    stack.popScene();
    step(0.1f);
    EXPECT_EQ(&scene(), below);

    // This view does not ask for a plain pop, so the way back leads to a new home screen and not
    // to the scene below.
    stack.pushScene(View::create());
    step(0.1f);
    stack.popScene();
    step(0.1f);
    EXPECT_TRUE(SceneManager::isNodeAlreadyAdded<MainLayer>());
    EXPECT_EQ(stack.getSceneClassName(), "MainLayer");
}

TEST_F(SceneManagerTest, TheBackKeyReachesOnlyViewsThatThePlayerSees)
{
    auto below = open("Below");
    stack.pushScene(View::create());
    step(0.4f);
    // The view below still exists, but its scene is covered; it must neither count as open nor
    // hear the key.
    EXPECT_FALSE(stack.isHaveViewData());
    pressBack();
    auto lost = open("Lost");
    step(0.4f);
    // Goes past the scene manager, which is not told that the scene with "Lost" is gone. It has to
    // notice this itself and fall back to "Below".
    Stage::get().pop();
    step(0.1f);
    EXPECT_EQ(stack.getCurClassName(), "Below");
    pressBack();
    EXPECT_FALSE(below->parent());

    open("Wheel");
    // Views belong to their scene, so replacing it leaves no current name behind.
    stack.replaceScene(View::create(), "Next");
    EXPECT_EQ(stack.getCurClassName(), "");
}

TEST_F(SceneManagerTest, AScreenWithoutItsLayoutChangesNothing)
{
    stack.replaceScene(View::create(), "Here");
    step(0.1f);
    const Node* here = &scene();
    const auto missing = SceneFactory::getLayer("NoSuchLayout");
    EXPECT_FALSE(missing);
    EXPECT_FALSE(SceneFactory::getScene(missing));
    EXPECT_FALSE(SceneFactory::getLayer<CommonDialog>("ExitConfirmDialog")) << "another screen's layout";
    // A missing layout gives a null pointer. Each way in must ignore it: opened at once, put in
    // the queue, pushed, or used as the new scene. The scene and its name stay as they were.
    stack.addNodeToScene("Missing", missing);
    stack.addNodeToScene("Missing", missing, 0, false);
    post(messages::playNextTip);
    stack.pushScene(missing);
    stack.replaceScene(missing, "Missing");
    step(0.1f);
    EXPECT_EQ(&scene(), here);
    EXPECT_EQ(stack.getSceneClassName(), "Here");
    EXPECT_FALSE(stack.isHaveViewData());
}

TEST_F(SceneManagerTest, TheSharedLoadingOverlayIsThereOnceAndTakesABackKeyEachTime)
{
    auto* overlay = NetLoadingDialog::getInstance();
    // Two rounds, because a view hears the back key only once. The overlay is one shared object,
    // so showing it again has to make it ready for another key.
    for (int time : {1, 2}) {
        overlay->show();
        overlay->show();
        EXPECT_EQ(scene().childCount(), 1);
        step(0.4f);
        pressBack();
        EXPECT_FALSE(overlay->parent()) << time;
        EXPECT_FALSE(stack.isHaveViewData());
    }
}

TEST_F(SceneManagerTest, APageThatWaitsForItsListStillTakesTouches)
{
    auto* page = add(Node::create());
    page->setSize({400, 400});
    // Lies beneath the page, so the tap reaches it only if neither the page nor the loading sign
    // on it swallows touches.
    auto* button = add(Button::create({400, 400}), -1);
    button->setPosition(200, 200);
    int taps = 0;
    button->on(ControlEvent::TouchUpInside, [&](Ref*, ControlEvent) { ++taps; });
    NetLoadingDialog::showOn(page, true);
    // Asking twice must not add a second sign, or the single call that hides it would leave one
    // behind.
    NetLoadingDialog::showOn(page, true);
    EXPECT_EQ(page->childCount(), 1);
    step(0.1f);
    tap(Vec2{200, 200});
    EXPECT_EQ(taps, 1);
    NetLoadingDialog::showOn(page, false);
    EXPECT_EQ(page->childCount(), 0);
}

TEST_F(SceneManagerTest, ANoticeIsNoViewAndGoesByItselfOrAtATouch)
{
    int closed = 0;
    SceneManager::open<CommonDialog>("Hello", 1, [&] { ++closed; });
    EXPECT_FALSE(stack.isHaveViewData());
    // The notice stays somewhat longer than the 1 it was given: still there after 1.2, gone by
    // 1.6.
    step(1.2f);
    EXPECT_EQ(closed, 0);
    step(0.4f);
    EXPECT_EQ(closed, 1);

    SceneManager::open<CommonDialog>("Again", 1, [&] { ++closed; });
    step(0.1f);
    tap(Vec2{30, 30});
    // Runs well past the time at which the notice would have gone by itself. The count must be 2
    // and not 3: the touch closed it, and the timer may not report it again.
    step(3);
    EXPECT_EQ(closed, 2);
}
