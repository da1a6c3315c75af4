/*
 * Checks who hears touches and keys, and that handlers may destroy what they run on. Each listener
 * writes its letter into one string, with a sign for moved, ended or cancelled, so the string
 * shows both who heard and in what order. A touch goes from the topmost node downwards until
 * someone swallows it; those who accepted its beginning hear the rest. The last part pairs every
 * kind of caller with every kind of victim.
 */
#include "StageTest.h"

#include "stage/Notifications.h"
#include "stage/Timers.h"

namespace engine {

class TouchTest : public StageTest {
protected:
    std::string heard;

    // A square of 100 units that listens; its letter is written down for what it hears.
    Node* listener(char name, TouchMode mode, Node* parent = nullptr, int z = 0)
    {
        auto node = Node::create();
        node->setSize({100, 100});
        auto listener = TouchListener::create(mode);
        // Returning false declines the touch, and nothing is written. The node is captured as a
        // plain pointer because it holds the listener: a counted one would make the two keep each
        // other alive.
        listener->began = [=, this, square = node.get()](const Touch& touch) {
            const Vec2 point = touch.pointIn(*square);
            if (!Rect{{}, square->size()}.contains(point))
                return false;
            heard += name;
            return true;
        };
        listener->moved = [=, this](const Touch&) { heard += {name, '>'}; };
        listener->ended = [=, this](const Touch&) { heard += {name, '.'}; };
        listener->cancelled = [=, this](const Touch&) { heard += {name, '!'}; };
        node->listen(listener);
        (parent ? parent : &scene())->addChild(node, z);
        return node.get();
    }
    std::string tapped(Vec2 point = {50, 50})
    {
        tap(point);
        return std::exchange(heard, {});
    }
};

TEST_F(TouchTest, ReachesTheTopmostFirst)
{
    auto* low = listener('l', TouchMode::Swallow);
    auto* pass = listener('p', TouchMode::Pass);
    auto* top = listener('t', TouchMode::Pass, nullptr, 5);
    listener('o', TouchMode::Swallow, nullptr, 9)->setPosition(100, 100);
    // t lies on top with z 5, then p, added after l. The two that pass let the touch go on, l
    // swallows it, and the end is told in the same order. The square of o starts at (100, 100) and
    // is missed.
    EXPECT_EQ(tapped(), "tplt.p.l.");
    EXPECT_EQ(tapped({150, 150}), "oo.");
    EXPECT_EQ(tapped({500, 500}), "");

    top->setVisible(false);
    // Now p lies below l, which swallows the touch before it gets there.
    pass->setZ(-1);
    EXPECT_EQ(tapped(), "ll.") << "swallowed";
    low->removeFromParent();
    EXPECT_EQ(tapped(), "pp.");
}

TEST_F(TouchTest, WatchersHearWhatTheirOwnChildrenSwallow)
{
    auto* list = listener('w', TouchMode::Watch);
    listener('b', TouchMode::Swallow, list);
    // The child comes first and swallows, yet the watcher still hears the touch, as it came from
    // its own branch.
    EXPECT_EQ(tapped(), "bwb.w.");
    listener('x', TouchMode::Swallow, nullptr, 1);
    EXPECT_EQ(tapped(), "xx.") << "not what others swallow";
}

TEST_F(TouchTest, ListsCutOffAndTakeTouchesAway)
{
    class HalfOpen : public Node {
        // Cuts off what lies inside the list: at x = 49 the child b is reached, at x = 51 it is
        // not, though its square covers both. The watcher is no child of the list and hears both.
        bool letsTouchThrough(Vec2 point) const override { return point.x < 50; }
    };
    RefPtr<Node> list = makeRef<HalfOpen>();
    add(list);
    listener('b', TouchMode::Pass, list);
    auto* watcher = listener('w', TouchMode::Watch);
    EXPECT_EQ(tapped({49, 0}), "wbw.b.");
    EXPECT_EQ(tapped({51, 0}), "ww.");

    Stage::get().touchBegan(0, {49, 0});
    Stage::get().touchBegan(1, {20, 0});
    // Gives the first touch to the watcher alone: b hears it cancelled, and moving and ending then
    // reach w only. The second touch is still with both, which the removal below relies on.
    Stage::get().takeTouch(0, watcher);
    Stage::get().touchMoved(0, {40, 0});
    Stage::get().touchEnded(0, {40, 0});
    EXPECT_EQ(heard, "wbwbb!w>w.");
    heard.clear();
    // Leaving the stage cancels the touch for the watcher at once; b keeps it and hears its end.
    watcher->removeFromParent();
    Stage::get().touchEnded(1, {40, 0});
    EXPECT_EQ(heard, "w!b.") << "who leaves the stage loses its touch";
}

TEST_F(TouchTest, KeysReachTheTopmostLayerThatWantsThem)
{
    class KeyLayer : public Layer {
    public:
        KeyLayer(char name, std::string& heard)
            : m_name(name)
            , m_heard(heard)
        {
            setHearsKeys(true);
        }
        bool onKeyReleased(Key key) override
        {
            m_heard += m_name;
            // True keeps the key from the layers below. The letter is written in any case, so the
            // string tells who was asked.
            return stops && key == Key::Back;
        }
        bool stops = false;

    private:
        char m_name;
        std::string& m_heard;
    };
    const auto press = [this] {
        Stage::get().keyPressed(Key::Back);
        Stage::get().keyReleased(Key::Back);
        return std::exchange(heard, {});
    };
    auto* low = add(makeRef<KeyLayer>('l', heard));
    // Added later at the same z, this layer lies on top and is asked first.
    auto* top = add(makeRef<KeyLayer>('t', heard));
    EXPECT_EQ(press(), "tl");
    top->stops = true;
    EXPECT_EQ(press(), "t");
    top->setHearsKeys(false);
    EXPECT_EQ(press(), "l");
    low->setHearsKeys(false);
    EXPECT_EQ(press(), "");
}

// --- Whoever calls a handler stands that the handler destroys what it runs on.

enum class Caller { Timer, Action, Notification, Touch, Key, Posted };
// From the smallest to the largest: the trap itself, the branch around it, the scene that holds
// both, and everything there is.
enum class Victim { OwnNode, Screen, Scene, Stage };

class SelfDestructionTest : public StageTest, public testing::WithParamInterface<std::tuple<Caller, Victim>> {
protected:
    class Trap : public Layer {
    public:
        // The answer is a constant, since no member may be read once spring() has returned.
        bool onKeyReleased(Key) override { return spring(), true; }
        // The copy also keeps alive what the action has captured, so it can go on using the screen
        // and the counter after the trap is gone.
        void spring()
        {
            const auto kept = action; // it dies with this object
            kept();
        }
        std::function<void()> action;
    };
};

TEST_P(SelfDestructionTest, RunsClean)
{
    const auto [caller, victim] = GetParam();
    auto* screen = add(Node::create());
    auto* trap = new Trap;
    screen->addChild(trap);
    // A neighbour after the trap, so that a walk over the children has somewhere to go on when the
    // trap vanishes.
    screen->addChild(Node::create());
    int sprung = 0;
    trap->action = [=, this, &sprung, victim = victim] {
        ++sprung;
        switch (victim) {
        case Victim::OwnNode:
            return trap->removeFromParent();
        case Victim::Screen:
            return scene().removeAllChildren();
        case Victim::Scene:
            // A replaced scene stays until the next frame. Removing the screen first makes the
            // trap go while its caller is still at work.
            screen->removeFromParent();
            return Stage::get().replace(Scene::create());
        case Victim::Stage:
            return Stage::get().close();
        }
    };
    const auto spring = [trap] { trap->spring(); };
    switch (caller) {
    case Caller::Timer:
        // This is due more than ten times within one frame. A timer that went on after its target
        // died would call into freed memory or raise the count above 1.
        trap->every("spring", 0.001f, [=](float) { spring(); });
        break;
    case Caller::Action:
        trap->run(action::forever(action::sequence(action::call(spring), action::wait(0.001f))));
        break;
    case Caller::Notification:
        notifications::observe(trap, "spring", [=](const Value&) { spring(); });
        notifications::post("spring");
        break;
    case Caller::Touch: {
        auto listener = TouchListener::create();
        // The touch is accepted, so its end would normally come here; with the node gone it must
        // not.
        listener->began = [=](const Touch&) { return spring(), true; };
        listener->ended = [](const Touch&) { FAIL() << "its node is gone"; };
        trap->listen(listener);
        tap({5, 5});
        break;
    }
    case Caller::Key:
        trap->setHearsKeys(true);
        Stage::get().keyReleased(Key::Back);
        break;
    case Caller::Posted:
        Stage::get().post(spring);
        break;
    }
    // These frames also run after the stage was closed and must do nothing then. They give
    // leftover timers, actions and posted calls the chance to show themselves.
    frames(3);
    EXPECT_EQ(sprung, 1);
}

INSTANTIATE_TEST_SUITE_P(All, SelfDestructionTest,
    testing::Combine(testing::Values(Caller::Timer, Caller::Action, Caller::Notification, Caller::Touch,
                         Caller::Key, Caller::Posted),
        testing::Values(Victim::OwnNode, Victim::Screen, Victim::Scene, Victim::Stage)));

} // namespace engine
