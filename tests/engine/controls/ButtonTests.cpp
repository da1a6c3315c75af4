/*
 * Checks how buttons follow fingers: when they are pressed, when they fire, and what makes them
 * let go silently. The fixture records played sounds and fired events in one list, so a test can
 * compare both and their order. Touches go to the stage as they would from a device, and step()
 * lets time pass where double taps matter.
 */
#include "StageTest.h"

#include "controls/Button.h"

namespace engine {

class ButtonTest : public StageTest {
protected:
    ButtonTest()
    {
        // "usual" is the sound of buttons that name none of their own. The player captures the
        // fixture, so the destructor has to take it away again.
        Button::setSoundPlayer([this](const std::string& name) { happened.push_back(name); }, "usual");
    }
    ~ButtonTest() override { Button::setSoundPlayer({}); }

    // The button covers 50 to each side of its position: at {200, 200} a touch at 210 is inside,
    // and one at 400 is outside.
    Button* addButton(Vec2 position, const std::string& name)
    {
        auto* button = add(Button::create({100, 100}));
        button->setPosition(position);
        button->on(
            ControlEvent::TouchUpInside, [this, name](Ref*, ControlEvent) { happened.push_back(name); });
        return button;
    }

    Stage& stage = Stage::get();
    std::vector<std::string> happened;
};

TEST_F(ButtonTest, FiresWhenTheFingerIsLiftedInside)
{
    auto* button = addButton({200, 200}, "first");
    stage.touchBegan(0, {200, 200});
    EXPECT_TRUE(button->isPressed());
    // Sliding out releases the button and sliding back presses it again, but nothing fires before
    // the finger is lifted. The sound then comes before the event.
    stage.touchMoved(0, {400, 200});
    EXPECT_FALSE(button->isPressed());
    stage.touchMoved(0, {210, 200});
    EXPECT_TRUE(button->isPressed());
    EXPECT_TRUE(happened.empty());
    stage.touchEnded(0, {210, 200});
    EXPECT_FALSE(button->isPressed());
    EXPECT_EQ(happened, (std::vector<std::string>{"usual", "first"}));

    happened.clear();
    stage.touchBegan(0, {200, 200});
    stage.touchEnded(0, {400, 200});
    EXPECT_TRUE(happened.empty());
}

TEST_F(ButtonTest, OnlyOneIsPressedAtATime)
{
    addButton({200, 200}, "first");
    auto* second = addButton({400, 200}, "second");
    stage.touchBegan(0, {200, 200});
    // The second finger comes down while the first holds a button, so it presses nothing, and
    // lifting it fires nothing. The later tap shows that the second button isn't blocked for good.
    stage.touchBegan(1, {400, 200});
    EXPECT_FALSE(second->isPressed());
    stage.touchEnded(1, {400, 200});
    stage.touchEnded(0, {200, 200});
    tap({400, 200});
    EXPECT_EQ(happened, (std::vector<std::string>{"usual", "first", "usual", "second"}));
}

TEST_F(ButtonTest, ADoubleTapThatClosesAPanelSparesWhatLiesBelow)
{
    addButton({200, 200}, "below")->setSound("");
    auto* close = addButton({190, 200}, "close");
    close->setSound("");
    close->on(ControlEvent::TouchUpInside, [close](Ref*, ControlEvent) { close->removeFromParent(); });
    tap({200, 200});
    // The first tap removed the upper button, so this one would land on "below". It is swallowed
    // as the second half of a double tap, and so is the one 0.2 seconds later. That swallowed tap
    // doesn't start the wait anew, or the last one, 0.1 seconds after it, would be lost too.
    tap({205, 200});
    step(0.2f);
    tap({200, 200});
    EXPECT_EQ(happened, std::vector<std::string>{"close"});
    step(0.1f);
    tap({200, 200});
    EXPECT_EQ(happened, (std::vector<std::string>{"close", "below"}));
}

TEST_F(ButtonTest, HearsEveryTapThatReachesIt)
{
    addButton({200, 200}, "live")->setSound("");
    // Lies over the live button, but being disabled it lets touches through. The two quick taps
    // both count because they reach the same button.
    addButton({200, 200}, "above")->setEnabled(false);
    tap({200, 200});
    tap({200, 200});
    EXPECT_EQ(happened, (std::vector<std::string>{"live", "live"}));
}

TEST_F(ButtonTest, LetsGoWithoutAnEvent)
{
    struct Case {
        const char* name;
        std::function<void(Button&)> letGo;
    };
    const Case cases[]{
        {"released by the screen", [](Button&) { Button::releaseAll(); }},
        {"disabled", [](Button& button) { button.setEnabled(false); }},
        {"taken off", [](Button& button) { button.removeFromParent(); }},
        {"hidden before",
            [this](Button& button) {
                // The loop has already begun a touch, so it is cancelled first. The new one then
                // meets a button that is hidden from the start.
                stage.touchCancelled(0);
                button.setVisible(false);
                stage.touchBegan(0, {200, 200});
            }},
    };
    for (const auto& [name, letGo] : cases) {
        // Keeps the button alive through the case that takes it off its parent, as it is still
        // looked at afterwards.
        const RefPtr<Button> button = addButton({200, 200}, name);
        button->setSound("");
        stage.touchBegan(0, {200, 200});
        letGo(*button);
        EXPECT_FALSE(button->isPressed()) << name;
        // Lifting the finger where the button was must not fire it late.
        stage.touchEnded(0, {200, 200});
        button->removeFromParent();
    }
    EXPECT_TRUE(happened.empty());
}

TEST_F(ButtonTest, HandlersMayEndTheButtonTheScreenOrTheScene)
{
    const std::function<void(Node*)> endings[]{
        [](Node* button) { button->removeFromParent(); },
        [](Node* button) { button->parent()->removeFromParent(); },
        [](Node*) { Stage::get().replace(Scene::create()); },
    };
    for (const auto& end : endings) {
        auto* screen = add(Node::create());
        auto button = Button::create({100, 100});
        button->setPosition(200, 200);
        int calls = 0;
        // Two handlers for the same event: the first ends the button, its screen or the scene, and
        // the second still has to be called. Capturing the bare pointer avoids a button that owns
        // itself through its own handler.
        for (int i = 0; i < 2; ++i)
            button->on(ControlEvent::TouchUpInside, [&, node = button.get()](Ref*, ControlEvent) {
                // Only the first call ends something, as a second would work on nodes that are
                // already taken off.
                if (calls++ == 0)
                    end(node);
            });
        screen->addChild(button);
        // Leaves the screen as the owner, so that removal really can destroy the button while its
        // handlers run.
        button.reset();
        tap({200, 200});
        EXPECT_EQ(calls, 2);
        step(0.3f); // or the next press were the second of a double tap
    }
}

TEST_F(ButtonTest, ShowsThePictureOfItsState)
{
    frames::addSheet("ui/Main/Common.plist");
    auto* button = addButton({200, 200}, "");
    button->setFrame(ButtonState::Normal, "Button_go.png");
    button->setFrame(ButtonState::Pressed, "Button_go_pressed.png");
    button->setFrame(ButtonState::Disabled, "Button_off.png");
    // Gives the first of the three states whose picture is visible. Selected stands for none of
    // them, as it has no picture here.
    const auto shown = [&] {
        for (auto state : {ButtonState::Normal, ButtonState::Pressed, ButtonState::Disabled})
            if (button->background(state)->isVisible())
                return state;
        return ButtonState::Selected;
    };
    EXPECT_EQ(shown(), ButtonState::Normal);
    button->setSelected(true); // without a picture of its own
    EXPECT_EQ(shown(), ButtonState::Normal);
    stage.touchBegan(0, {200, 200});
    EXPECT_EQ(shown(), ButtonState::Pressed);
    // The finger is still down, so being disabled has to win over being pressed.
    button->setEnabled(false);
    EXPECT_EQ(shown(), ButtonState::Disabled);
}

} // namespace engine
