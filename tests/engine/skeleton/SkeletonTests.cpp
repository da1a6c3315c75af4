/*
 * Builds a one-bone figure from a skeleton, an atlas and a picture written by the fixture, then
 * checks the pixels it draws and the events it tells. Time moves when a test advances the clock
 * that holds the figure; look() then draws, and seen() reads a pixel. Events gather in one string
 * as "animation:event". The figure is shared by the cases within a test, so what played before
 * shows in the next events.
 */
#include "engine/draw/PixelTest.h"

#include "skeleton/Armature.h"

namespace engine {

// A red square of 40 units on one bone. "walk" takes 24 frames, one second.
constexpr const char* skeleton = R"({"name": "pawn", "frameRate": 24, "armature": [{"name": "pawn",
  "bone": [{"name": "root"}, {"name": "body", "parent": "root", "transform": {"y": -100}}],
  "slot": [{"name": "body", "parent": "body"}],
  "skin": [{"name": "", "slot": [{"name": "body", "display": [{"name": "red"}, {"name": "blue"}]}]}],
  "animation": [
    {"name": "walk", "duration": 24, "playTimes": 2,
      "frame": [{"duration": 12}, {"duration": 12, "events": [{"name": "step"}]}],
      "bone": [{"name": "body", "translateFrame": [{"duration": 24, "tweenEasing": 0}, {"duration": 0, "x": 200}]}],
      "slot": [{"name": "body", "displayFrame": [{"duration": 12, "value": 0}, {"duration": 6, "value": 1},
        {"duration": 6, "value": -1}]}]},
    {"name": "bang", "duration": 12, "frame": [{"duration": 12}, {"duration": 0, "event": "shengli"}]},
    {"name": "turn", "duration": 24, "fadeInTime": 0.5,
      "bone": [{"name": "root", "rotateFrame": [{"duration": 24, "rotate": 90}]}]}
  ]}]})";

class SkeletonTest : public PixelTest {
protected:
    SkeletonTest()
    {
        const std::string folder = writableFolder();
        files::write(folder + "pawn_ske.json", skeleton);
        // Blue is a 20 by 20 picture in a 40 by 40 frame. The offset of -20 both ways puts it into
        // the lower right quarter, as if empty borders had been trimmed.
        files::write(folder + "pawn_tex.json", R"({"name": "pawn", "imagePath": "pawn.png", "SubTexture": [
            {"name": "red", "x": 0, "y": 0, "width": 40, "height": 40},
            {"name": "blue", "x": 40, "y": 0, "width": 20, "height": 20, "frameX": -20, "frameY": -20,
             "frameWidth": 40, "frameHeight": 40}]})");
        Image image{80, 40, {}};
        // The left 40 columns are red and the others blue: the channel that is full is 0 or 2, and
        // channel 3, the alpha, is full everywhere.
        for (int i = 0; i < 80 * 40; ++i)
            for (const int channel : {0, 1, 2, 3})
                image.pixels.push_back(channel == (i % 80 < 40 ? 0 : 2) || channel == 3 ? 255 : 0);
        image.savePng(folder + "pawn.png");
        m_scale = frames::packageScale();
        // The scale is global. It is set before anything is loaded, so that one pixel of the
        // picture is one unit, and the destructor puts the old one back.
        frames::setPackageScale(1);
        EXPECT_TRUE(SkeletonFactory::get().loadSkeleton(folder + "pawn_ske.json"));
        EXPECT_TRUE(SkeletonFactory::get().loadAtlas(folder + "pawn_tex.json"));
        pawn = SkeletonFactory::get().build("pawn");
        pawn->setPosition(300, 300);
        add(pawn);
        clock = makeRef<AnimationClock>();
        clock->add(pawn);
        pawn->onEvent("log",
            [this](AnimationEvent event, Armature*, const std::string& animation, const std::string& name) {
                // Indexed by the event's number, so the order must follow AnimationEvent. An event
                // that brings its own name, such as "step", is logged by that instead.
                constexpr const char* names[]{"start", "in", "out", "loop", "complete", "frame"};
                happened += (happened.empty() ? "" : " ") + animation + ":"
                    + (name.empty() ? names[int(event)] : name);
            });
    }
    ~SkeletonTest() override
    {
        frames::setPackageScale(m_scale);
        pawn = {};
        clock = {};
    }

    void advance(float seconds)
    {
        // Goes in single frames, as a running stage would: 0.6 seconds are 36 steps. Rounding
        // saves the frame that a product just below a whole number would lose.
        for (int i = 0; i < int(std::lround(seconds * 60)); ++i)
            clock->advance(Stage::frame);
    }

    RefPtr<Armature> pawn;
    RefPtr<AnimationClock> clock;
    std::string happened;

private:
    float m_scale = 1;
};

TEST_F(SkeletonTest, DrawsTheMomentThatTheClockShows)
{
    look(); // at rest
    // The figure stands at 300, 300 and its body 100 above, so the square covers 280 to 320 across
    // and 380 to 420 upwards.
    EXPECT_EQ(seen({300, 400}), red);
    pawn->play("walk");
    // Frame 6 of 24: the body has moved 200 * 6 / 24 = 50 to the right, and its left edge is now
    // at 330.
    clock->advance(0.25f);
    look();
    EXPECT_EQ(seen({350, 400}), red);
    EXPECT_EQ(seen({318, 400}), black);
    // Frame 15 lies in the second display. The centre is at 425, so blue fills 425 to 445 across
    // and 380 to 400 upwards.
    clock->advance(0.375f); // blue, cut to its lower right quarter
    look();
    EXPECT_EQ(seen({435, 390}), blue);
    EXPECT_EQ(seen({415, 410}), black);
    // Frame 21, where the display is -1; the centre would be at 475.
    clock->advance(0.25f); // hidden
    look();
    EXPECT_EQ(seen({475, 390}), black);
}

TEST_F(SkeletonTest, StaysAsItWasDrawnUntilTheEyeSeesItMove)
{
    const auto seenAt = [this](float x, Vec2 point) {
        pawn->setPosition(x, 300);
        look();
        return seen(point);
    };
    constexpr Vec2 edge{281, 400}, middle{300, 400}; // the edge runs through a pixel's middle
    EXPECT_EQ(seenAt(300.9f, edge), red);
    // The left edge is now at 281.1, past the point looked at, but the picture from 300.9 is kept.
    EXPECT_EQ(seenAt(301.1f, edge), red) << "a tenth of a pixel";
    // The distance counts from where it was last drawn, 300.9, and not from the last position;
    // otherwise slow movement would never show.
    EXPECT_EQ(seenAt(301.3f, edge), black) << "a fifth, in two small steps";
    EXPECT_EQ(seenAt(301.1f, edge), black);
    pawn->setColor({51, 255, 255});
    // A new colour shows at once although the figure has not moved. Red keeps 51 of 255; as gray
    // that becomes about 0.3 * 51 = 15.
    EXPECT_EQ(seenAt(301.1f, middle), Color3(51, 0, 0));
    pawn->setGray(true);
    EXPECT_EQ(seenAt(301.1f, middle), Color3(15, 15, 15));
}

TEST_F(SkeletonTest, BlendsIntoTheNextAnimation)
{
    pawn->play("turn");
    clock->advance(0.25f); // half of the fade: 45 degrees clockwise
    look();
    // At 45 degrees the body, 100 away from the root, is 100 * 0.707 = 71 to the right and 71 up.
    // After the whole fade it lies straight to the right.
    EXPECT_EQ(seen({371, 371}), red);
    clock->advance(0.25f);
    look();
    EXPECT_EQ(seen({400, 300}), red);
}

TEST_F(SkeletonTest, TellsWhatHappensInOrder)
{
    struct Case {
        const char* animation;
        int times;
        float seconds;
        const char* expected;
    };
    // With -1 the file's own count holds: two rounds for "walk", hence one loop. 0 never ends: 2.6
    // seconds pass the step at 0.5, 1.5 and 2.5 and two loops. Each case after the first begins
    // with "walk:out", the animation left by the case before, even if that was complete.
    for (const Case& c :
        {Case{"walk", -1, 3, "walk:start walk:in walk:step walk:loop walk:step walk:complete"},
            Case{"walk", 1, 3, "walk:start walk:out walk:in walk:step walk:complete"},
            Case{"walk", 0, 2.6f,
                "walk:start walk:out walk:in walk:step walk:loop walk:step walk:loop walk:step"},
            Case{"bang", -1, 1, "bang:start walk:out bang:in bang:shengli bang:complete"}}) {
        SCOPED_TRACE(testing::Message() << c.animation << " " << c.times);
        happened.clear();
        EXPECT_TRUE(pawn->play(c.animation, c.times));
        // play() itself tells nothing; the events wait for the clock.
        EXPECT_EQ(happened, "");
        advance(c.seconds);
        EXPECT_EQ(happened, c.expected);
        EXPECT_EQ(pawn->isPlaying(), c.times == 0);
    }
    EXPECT_FALSE(pawn->play("fly"));
    // A failed play() leaves the last animation in place.
    EXPECT_EQ(pawn->animation(), "bang");
}

TEST_F(SkeletonTest, HandlersMayDestroyEverything)
{
    pawn->play("bang");
    pawn->onEvent(
        "end", [this](AnimationEvent event, Armature* armature, const std::string&, const std::string&) {
            // One advance brings several events; only "shengli", in the middle of them, sets off
            // the destruction.
            if (event != AnimationEvent::Frame)
                return;
            armature->removeFromParent();
            pawn = {};
            clock = {};
            SkeletonFactory::get().clear();
            Stage::get().replace(Scene::create());
        });
    const WeakPtr<Armature> gone(pawn);
    const WeakPtr<AnimationClock> goneClock(clock);
    // The handler drops the fixture's reference to this very clock while advance() is still
    // running. The weak pointers then show that nothing keeps the figure or the clock alive.
    clock->advance(1);
    EXPECT_FALSE(gone);
    EXPECT_FALSE(goneClock);
}

TEST_F(SkeletonTest, HandlerStartsTheNextAnimation)
{
    pawn->onEvent(
        "next", [this](AnimationEvent event, Armature* armature, const std::string&, const std::string&) {
            if (event == AnimationEvent::Complete)
                armature->play("walk", 1);
        });
    pawn->play("bang");
    // "bang" takes 0.5 seconds, so its end has already started "walk" from within the handler.
    advance(0.6f);
    EXPECT_EQ(pawn->animation(), "walk");
    pawn->stop();
    happened.clear();
    advance(2);
    EXPECT_EQ(happened, "");
}

TEST_F(SkeletonTest, ClocksAndDataComeAndGo)
{
    auto other = makeRef<AnimationClock>();
    other->add(pawn);
    // Adding twice must not make it run twice as fast or tell events twice.
    other->add(pawn);
    clock->remove(pawn); // not there any more
    EXPECT_EQ(pawn->clock(), other.get());
    pawn->play("bang");
    // This moves the fixture's clock, which lost the figure when the other one took it.
    advance(2);
    EXPECT_EQ(happened, "");
    other->setTimeScale(2);
    // At double speed 0.25 seconds are 0.5, the whole of "bang".
    other->advance(0.25f);
    EXPECT_EQ(happened, "bang:start bang:in bang:shengli bang:complete");
    other->clear();
    EXPECT_FALSE(pawn->clock());

    EXPECT_FALSE(SkeletonFactory::get().build("queen"));
    EXPECT_FALSE(SkeletonFactory::get().build("pawn", "chess"));
    SkeletonFactory::get().removeSkeleton("pawn");
    SkeletonFactory::get().removeAtlas("pawn");
    EXPECT_FALSE(SkeletonFactory::get().hasSkeleton("pawn"));
    EXPECT_FALSE(SkeletonFactory::get().build("pawn"));
    // A figure already built goes on drawing after its data is removed; only new ones can't be
    // built.
    look();
    EXPECT_EQ(seen({300, 400}), red);
    EXPECT_FALSE(SkeletonFactory::get().loadSkeleton("missing_ske.json"));
}

} // namespace engine
