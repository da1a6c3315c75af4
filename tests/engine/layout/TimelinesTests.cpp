/*
 * Plays the timelines of one small layout and checks the values they set, the calls they make and
 * how they end. The fixture reads the layout but leaves it off the stage; time starts to count for
 * it only after show(). What happens is collected as strings in the root, whose onEvent lets the
 * last test act from inside a call.
 */
#include "engine/layout/LayoutTest.h"

namespace engine {

using testing::ElementsAre;
using testing::IsEmpty;

class TimelinesTest : public LayoutTest {
protected:
    TimelinesTest()
    {
        // The file stays in the folder, so the last test can read "Moving" again by name alone.
        root = read("Moving", R"({ "class": "TestRoot",
            "timelines": { "TlIn": 0.5, "TlOther": 0.5, "TlNow": 0,
                "TlCalls": { "length": 0.5, "calls": [[0.25, "middle"], [0, "start"], [0.5, "end"]] },
                "TlLoop": { "length": 0.5, "loop": true, "calls": [[0.25, "round"]] } },
            "children": [ { "member": "node", "opacity": 77, "animate": {
                "TlIn": { "at": [[0, [0, 0]], [0.5, [100, 50]]], "visible": [[0, true], [0.25, false]], "size": [[0, [10, 20]], [0.5, [30, 20]]] },
                "TlOther": { "scale": [[0, 2], [0.5, 3]] },
                "TlLoop": { "rotation": [[0, 0], [0.5, 360]] } } } ] })");
        node = root->members["node"];
    }
    void show() { add(RefPtr<Node>(root)); }

    RefPtr<TestRoot> root;
    Node* node;
};

TEST_F(TimelinesTest, MovesOnlyWhatItKeys)
{
    show();
    root->timelines->play("TlIn");
    step(0.25f);
    // Half of the 0.5 seconds is over: x is 50 of 100, y is 25 of 50, and the width is halfway
    // from 10 to 30.
    EXPECT_NEAR(node->position().x, 50, 0.1f);
    EXPECT_NEAR(node->position().y, 25, 0.1f);
    EXPECT_NEAR(node->size().width, 20, 0.1f);
    EXPECT_EQ(node->opacity(), 77);
    // Now at 0.3, clearly past the key at 0.25 that hides the node; visibility switches and does
    // not blend.
    step(0.05f);
    EXPECT_FALSE(node->isVisible());
    step(0.5f);
    EXPECT_EQ(node->position(), (Vec2{100, 50}));
    EXPECT_THAT(root->happened, ElementsAre("end TlIn"));
    EXPECT_EQ(root->timelines->lastEnded(), "TlIn");
    EXPECT_EQ(root->timelines->running(), "");
}

TEST_F(TimelinesTest, TimeCountsOnlyOnTheStage)
{
    root->timelines->play("TlOther");
    EXPECT_EQ(node->scale(), 2) << "the first keys apply at once";
    step(1);
    EXPECT_EQ(node->scale(), 2);
    // Even a timeline of length 0 does not end until the root is on the stage. It replaces
    // TlOther, which therefore never reports an end.
    root->timelines->play("TlNow");
    step(1);
    EXPECT_THAT(root->happened, IsEmpty());
    show();
    frames();
    EXPECT_THAT(root->happened, ElementsAre("end TlNow"));
}

TEST_F(TimelinesTest, ANewOneReplacesTheRunningOne)
{
    show();
    root->timelines->play("TlIn");
    step(0.25f);
    root->timelines->play("TlOther");
    // An unknown name leaves the running timeline alone.
    root->timelines->play("TlUnknown");
    step(1);
    EXPECT_THAT(root->happened, ElementsAre("end TlOther"));
    // TlIn was at x 50 when it was replaced, and its last key is applied without an "end TlIn".
    EXPECT_NEAR(node->position().x, 100, 0.1f) << "stands where the first one was going";
}

TEST_F(TimelinesTest, CallsAtTheirTimes)
{
    show();
    root->timelines->play("TlCalls");
    step(0.3f);
    // The file lists 0.25 before 0; the calls come by time, not in the order written.
    EXPECT_THAT(root->happened, ElementsAre("call start", "call middle"));
    step(0.3f);
    // The call at 0.5 falls together with the end and comes before it.
    EXPECT_THAT(root->happened, ElementsAre("call start", "call middle", "call end", "end TlCalls"));
}

TEST_F(TimelinesTest, LoopsForEverAndOnAfterAPause)
{
    show();
    root->timelines->play("TlLoop");
    step(5.1f);
    // 5.1 seconds are ten whole rounds and 0.1 of the next, with one call at 0.25 of each round
    // and no end reported.
    EXPECT_THAT(root->happened, testing::SizeIs(10));
    root->removeFromParent();
    const float turned = node->rotation();
    step(1);
    EXPECT_EQ(node->rotation(), turned);
    show();
    step(0.5f);
    // Goes on from 0.1 to 0.6 of that round, past one more 0.25.
    EXPECT_THAT(root->happened, testing::SizeIs(11));
}

TEST_F(TimelinesTest, HandlersMayStartAnotherOneOrEndTheScreenOrTheScene)
{
    struct Case {
        const char* name;
        std::function<void(TestRoot*)> act;
    };
    const Case cases[]{
        {"another", [](TestRoot* screen) { screen->timelines->play("TlOther"); }},
        {"the same", [](TestRoot* screen) { screen->timelines->play("TlCalls"); }},
        {"screen", [](TestRoot* screen) { screen->removeFromParent(); }},
        {"scene", [](TestRoot*) { Stage::get().replace(Scene::create()); }},
    };
    for (const char* when : {"call start", "call end", "end TlCalls"})
        for (const auto& [name, act] : cases) {
            auto* screen = add(read("Moving"));
            bool acted = false;
            screen->onEvent = [&, screen](const std::string& event) {
                // Acts only once, since starting "the same" timeline would bring the same event
                // again and never stop. The exchange is reached only for the event that is waited
                // for.
                if (event != when || std::exchange(acted, true))
                    return;
                act(screen);
            };
            // Only the stage holds this screen, so removing it or replacing the scene may destroy
            // it within its own call. Nothing below touches it after the step.
            screen->timelines->play("TlCalls");
            step(2);
            EXPECT_TRUE(acted) << name << " at " << when;
            scene().removeAllChildren();
        }
}

} // namespace engine
