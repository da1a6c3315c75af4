/*
 * Checks timers, pausing, posted calls, the clock and actions by stepping the stage through time
 * instead of waiting for it. Timers hang on a counted object and a key, actions on a node and, if
 * wished, a tag; both are driven by the frames. Many tests choose times that no frame meets
 * exactly, so that lost or doubled time shows in the number of calls.
 */
#include "StageTest.h"

#include "base/Clock.h"
#include "stage/Timers.h"

#include <numeric>
#include <thread>

namespace engine {

using testing::ElementsAre;

class TimeTest : public StageTest {
protected:
    struct Service : Ref { };
    RefPtr<Service> service = makeRef<Service>();
    std::vector<float> ticks;
    timers::Tick note()
    {
        return [this](float seconds) { ticks.push_back(seconds); };
    }
};

TEST_F(TimeTest, CallsTimersWhenTheyAreDue)
{
    struct Case {
        const char* name;
        float interval;
        int times;
        float delay;
        float seconds; // stepped
        std::size_t calls;
        float sum; // of the times handed out
    };
    // A count of -1 sets no limit. With a delay of 0.5 and an interval of 0.1, calls fall at 0.5,
    // 0.6 and 0.7, and the first is handed the whole delay: 0.5 + 0.1 + 0.1 = 0.7. An interval of
    // 0.008 comes due about twice in a frame of 1/60 s, and none of the 100 calls may be dropped.
    for (const Case& c : {
             Case{"every frame", 0, -1, 0, 0.1f, 6, 0.1f},
             Case{"after one interval", 0.5f, -1, 0, 0.45f, 0, 0},
             Case{"again and again", 0.5f, -1, 0, 1.6f, 3, 1.5f},
             Case{"some times", 0.1f, 2, 0, 1, 2, 0.2f},
             Case{"first after a delay", 0.1f, -1, 0.5f, 0.7f, 3, 0.7f},
             Case{"shorter than a frame", 0.008f, 100, 0, 0.81f, 100, 0.8f},
             Case{"as long as a frame", Stage::frame, -1, 0, 10, 600, 10},
         }) {
        SCOPED_TRACE(c.name);
        ticks.clear();
        timers::every(service, "key", c.interval, note(), c.times, c.delay);
        step(c.seconds);
        EXPECT_EQ(ticks.size(), c.calls);
        EXPECT_NEAR(std::accumulate(ticks.begin(), ticks.end(), 0.0f), c.sum, 1e-3);
        // The cases share one key, and asking again for a pending key would carry the time run
        // over into the next case.
        timers::cancelAll(service);
        EXPECT_FALSE(timers::isPending(service, "key"));
    }
}

TEST_F(TimeTest, KeepsTheTimeRunWhenATimerIsAskedForAgain)
{
    timers::once(service, "next", 1, [] { FAIL() << "replaced"; });
    step(0.8f);
    int calls = 0;
    // The new call takes the place of the old, but the 0.8 s already run still count. At 0.95 s
    // nothing happens, at 1.05 s it is called, and never again after that.
    timers::once(service, "next", 1, [&] { ++calls; });
    step(0.15f);
    EXPECT_EQ(calls, 0);
    step(0.1f);
    EXPECT_EQ(calls, 1);
    step(3);
    EXPECT_EQ(calls, 1);
}

TEST_F(TimeTest, LetsTimersChangeThemselves)
{
    std::string calls;
    timers::once(service, "chain", 0, [&] {
        calls += 'a';
        // Asked for from within its own call, the timer waits for the next frame. If it ran at
        // once, a chain with no interval would never let the frame end.
        timers::once(service, "chain", 0, [&] { calls += 'b'; });
    });
    timers::every(service, "self", 0, [&](float) {
        calls += 'x';
        timers::cancel(service, "self");
    });
    // The callback holds a reference to the very object its timer hangs on, and the count of 1
    // ends the timer with this first call.
    timers::every(
        service, "dying", 0, [&, keep = service](float) { calls += 'd'; }, 1);
    frames(1);
    EXPECT_EQ(calls, "axd");
    frames(3);
    EXPECT_EQ(calls, "axdb");
}

TEST_F(TimeTest, StandsStillWhilePausedAndForgetsTheTimeAway)
{
    timers::every(service, "tick", 0, note());
    Stage::get().pause();
    Stage::get().post([this] { ticks.push_back(-1); });
    frames(5);
    EXPECT_TRUE(ticks.empty());
    Stage::get().resume();
    // However long the stage was away, the timer is handed a single frame and not 30 seconds. The
    // -1 comes first because posted calls, which also wait during the pause, run before the
    // timers.
    Stage::get().step(30);
    EXPECT_THAT(ticks, ElementsAre(-1, Stage::frame));
}

TEST_F(TimeTest, RunsWhatOtherThreadsPostInOrder)
{
    // The other thread merely queues the calls; they run on this one during frames(). So the
    // vector needs no lock, and it is still empty after the join.
    std::thread([this] {
        for (float i = 0; i < 3; ++i)
            Stage::get().post([this, i] { ticks.push_back(i); });
    }).join();
    EXPECT_TRUE(ticks.empty());
    frames(1);
    EXPECT_THAT(ticks, ElementsAre(0, 1, 2));
}

TEST_F(TimeTest, MovesTheClockWithTheStage)
{
    const auto before = clock::now();
    step(90);
    // The clock counts milliseconds: 90 s are 90,000, with 2 to spare for rounding.
    EXPECT_NEAR(double(clock::now() - before), 90'000, 2);
}

// --- Actions

class ActionTest : public StageTest {
protected:
    // The scene owns the node; the pointer holds while the node stays in it.
    Node* node = add(Node::create());
};

TEST_F(ActionTest, ReachesItsEndOnTime)
{
    struct Case {
        const char* name;
        Action action;
        float seconds;
        Vec2 middle, end; // positions
    };
    // Middle is the position after half a second. Two jumps touch the ground there, so the height
    // is 0, while a single one is at its 40. "quadIn" turns 0.5 into 0.25: the eased move has come
    // to 25, and the eased sequence has just finished its first quarter. A reversed sequence runs
    // its last part first, which is why it starts downwards.
    Case cases[]{
        {"move to", action::moveTo(1, {100, 50}), 1, {50, 25}, {100, 50}},
        {"move by", action::moveBy(1, {100, 50}), 1, {50, 25}, {100, 50}},
        {"back", action::moveBy(1, {100, 50}).reversed(), 1, {-50, -25}, {-100, -50}},
        {"jump", action::jumpTo(1, {100, 0}, 40, 1), 1, {50, 40}, {100, 0}},
        {"two jumps", action::jumpTo(1, {100, 0}, 40, 2), 1, {50, 0}, {100, 0}},
        {"no jump", action::jumpTo(1, {100, 0}, 40, 0), 1, {50, 0}, {100, 0}},
        {"spline", action::spline(1, {{0, 0}, {10, 80}, {100, 0}}), 1, {10, 80}, {100, 0}},
        {"eased", action::moveTo(1, {100, 0}).eased("quadIn"), 1, {25, 0}, {100, 0}},
        {"sequence",
            action::sequence(action::moveBy(0.5f, {10, 0}), action::wait(0), action::moveBy(0.5f, {0, 10})),
            1, {10, 0}, {10, 10}},
        {"sequence back",
            action::sequence(action::moveBy(0.5f, {10, 0}), action::moveBy(0.5f, {0, 10})).reversed(), 1,
            {0, -10}, {-10, -10}},
        {"eased sequence",
            action::sequence(action::moveBy(0.25f, {10, 0}), action::moveBy(0.75f, {0, 30})).eased("quadIn"),
            1, {10, 0}, {10, 30}},
        {"repeat", action::repeat(action::moveBy(0.25f, {10, 0}), 4), 1, {20, 0}, {40, 0}},
        {"together", action::together(action::moveBy(0.5f, {10, 0}), action::wait(1)), 1, {10, 0}, {10, 0}},
        {"at once", action::moveTo(0, {5, 5}), 0, {5, 5}, {5, 5}},
    };
    for (auto& [name, action, seconds, middle, end] : cases) {
        SCOPED_TRACE(name);
        node->setPosition(0, 0);
        node->run(std::move(action), 3);
        step(0.5f);
        // On the way a small error is allowed, but the end must be met 500 times more closely,
        // whatever the frames add up to.
        EXPECT_NEAR(node->position().distance(middle), 0, 0.05);
        // An action without duration is already over by now; the others must still be running
        // under their tag.
        EXPECT_EQ(node->isRunning(3), seconds > 0);
        step(0.5f);
        EXPECT_NEAR(node->position().distance(end), 0, 1e-4);
        EXPECT_FALSE(node->isRunning(3));
    }
}

TEST_F(ActionTest, LosesNoTimeBetweenSteps)
{
    // 100 calls at 0.03 s, which no frame meets.
    int calls = 0;
    // If each round began at a frame, 0.03 s would stretch to two frames, or 0.033 s, and give 44
    // calls by 1.49 s instead of 49. What is left over from one step has to go into the next.
    node->run(action::repeat(action::sequence(action::wait(0.03f), action::call([&] { ++calls; })), 100));
    step(1.49f);
    EXPECT_EQ(calls, 49);
    step(1.52f);
    EXPECT_EQ(calls, 100);
    EXPECT_FALSE(node->hasActions());
}

TEST_F(ActionTest, StopsWithoutFurtherCalls)
{
    // The action stops itself in the middle of its sequence, so the step after it must not run.
    // The same call ends the fade with the tag 6; the one with the tag 5 is stopped by hand before
    // any frame.
    node->run(action::sequence(action::call([this] { node->stopAllActions(); }),
        action::call([] { FAIL() << "runs on after its end"; })));
    node->run(action::sequence(action::wait(0.1f), action::call([] { FAIL() << "stopped by its tag"; })), 5);
    node->run(action::fadeOut(0.1f), 6);
    node->stopAction(5);
    frames(1);
    EXPECT_FALSE(node->hasActions());
    // Runs well past the 0.1 s, so a call that was left behind would still fail the test.
    step(1);
}

TEST_F(ActionTest, EasesBeginAndEndInPlace)
{
    for (const char* curve : {"sine", "quad", "cubic", "back", "bounce", "elastic"})
        for (const char* form : {"In", "Out", "InOut"}) {
            const Ease ease = easeByName(std::string(curve) + form);
            EXPECT_NEAR(ease(0), 0, 1e-5) << curve << form;
            EXPECT_NEAR(ease(1), 1, 1e-5) << curve << form;
        }
    // "back" shoots past its goal before it settles, so values between the ends may exceed 1. For
    // "quadOut" the half is 1 - 0.5 * 0.5 = 0.75.
    EXPECT_GT(easeByName("backOut")(0.8f), 1);
    EXPECT_FLOAT_EQ(easeByName("quadOut")(0.5f), 0.75f);
}

} // namespace engine
