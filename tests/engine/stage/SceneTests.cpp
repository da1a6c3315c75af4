/*
 * Checks the stage's stack of scenes and the notifications that objects send each other. Both
 * fixtures write into one string, which a helper hands over and empties, so that each expectation
 * covers just what happened since the last one. A change of scene is asked for at any time but
 * carried out by the next frame, while a post reaches its observers before it returns.
 */
#include "StageTest.h"

#include "stage/Notifications.h"

namespace engine {

using namespace notifications;

class SceneTest : public StageTest {
protected:
    // A scene that writes down how it is treated.
    class Named : public Scene {
    public:
        Named(char name, std::string& events)
            : m_name(name)
            , m_events(events)
        {
        }
        void onEnter() override
        {
            Scene::onEnter();
            m_events += {'+', m_name};
        }
        void onExit() override
        {
            Scene::onExit();
            m_events += {'-', m_name};
        }
        ~Named() override { m_events += {'~', m_name}; }

    private:
        char m_name;
        std::string& m_events;
    };
    std::string events;
    RefPtr<Scene> named(char name) { return makeRef<Named>(name, events); }
    std::string afterFrame()
    {
        frames(1);
        return std::exchange(events, {});
    }
    Stage& stage = Stage::get();
};

TEST_F(SceneTest, ChangesAtTheStartOfTheNextFrame)
{
    const auto a = named('a');
    stage.replace(a);
    // The stage already names the new scene, though that one enters with the next frame.
    EXPECT_EQ(stage.scene(), a.get());
    EXPECT_EQ(events, "");
    EXPECT_EQ(afterFrame(), "+a");

    stage.replace(named('b'));
    // b is replaced before a frame comes, so it is destroyed without a "+" or "-". No "~a" shows
    // up because the test still holds a.
    stage.replace(named('c'));
    EXPECT_EQ(afterFrame(), "-a+c~b") << "scenes between are never entered";

    int ticks = 0;
    stage.scene()->every("tick", 0, [&](float) { ++ticks; });
    stage.push(named('d'));
    EXPECT_EQ(afterFrame(), "-c+d");
    frames(3);
    EXPECT_EQ(ticks, 0) << "the scene below is paused";
    stage.push(named('e'));
    // The stack is c, d, e at this point, with d the one on show. So d leaves, c enters, and e and
    // d are destroyed from the top down; e never entered.
    stage.popToRoot();
    EXPECT_EQ(afterFrame(), "-d+c~e~d");
    // The timer of c outlived the time below d. It counts these three frames and makes up for none
    // of those it missed.
    frames(3);
    EXPECT_EQ(ticks, 3);
    stage.pop();
    EXPECT_EQ(afterFrame(), "") << "the last scene stays";
    // Closing does not wait for a frame: the scene leaves and is destroyed within the call.
    stage.close();
    EXPECT_EQ(events, "-c~c");
}

// --- Notifications

class NotificationTest : public SceneTest {
protected:
    struct Target : Ref { };
    std::map<char, RefPtr<Target>> targets;
    void observeAs(char name, std::function<void()> then = {})
    {
        auto& target = targets[name];
        if (!target)
            target = makeRef<Target>();
        // Observers are told apart by target and name, so observing again with the same pair
        // leaves the first one and its place in the order as they were.
        observe(target, "coins", [=, this](const Value& coins) mutable {
            events += name + coins.toText();
            if (then)
                then();
        });
    }
    std::string told(const Value& payload = {})
    {
        post("coins", payload);
        return std::exchange(events, {});
    }
};

TEST_F(NotificationTest, TellsAllInOrderOfRegistration)
{
    observeAs('b');
    observeAs('a');
    observeAs('b'); // changes nothing
    EXPECT_EQ(told(5), "b5a5");
    unobserve(targets['b'], "coins");
    unobserve(targets['b'], "coins");
    EXPECT_EQ(told(), "a");
    // The map holds the last references, and observing did not add one, so the targets die here
    // and take their observers along.
    targets.clear(); // ends with its target
    EXPECT_EQ(told(), "");
    post("unheard");
}

TEST_F(NotificationTest, ObserversMayComeAndGoDuringAPost)
{
    observeAs('a', [this, first = true]() mutable {
        // The inner post reaches this observer again; the flag keeps it from posting without end.
        if (!std::exchange(first, false))
            return;
        unobserve(targets['b'], "coins");
        targets.erase('c');
        observeAs('e');
        post("coins", "!");
    });
    for (char name : {'b', 'c', 'd'})
        observeAs(name);
    // The outer post gives "a", then the inner one "a!d!e!", as b and c are gone and e has come.
    // Back in the outer post just d is left to tell: e came after it had begun.
    EXPECT_EQ(told(), "aa!d!e!d");
    targets.erase('a');
    EXPECT_EQ(told(), "de");
}

} // namespace engine
