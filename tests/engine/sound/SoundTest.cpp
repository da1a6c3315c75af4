/*
 * Plays a short tap and moves time by stepping the stage, to check when sounds end, who is told,
 * how pauses count and when a group refuses. Ids link the calls: play() returns one, or none if it
 * refuses.
 */
#include "sound/Sound.h"

#include "StageTest.h"

using namespace engine;

class SoundTest : public StageTest {
protected:
    static constexpr const char* tap = "soundeffect_ogg/yx_Button.ogg"; // a fifth of a second
};

TEST_F(SoundTest, endsAfterItsLengthAndTellsOnlyThen)
{
    std::vector<std::string> ended;
    auto listen = [&](int id) {
        sound::onFinished(id, [&](int, const std::string& file) { ended.push_back(file); });
    };
    int played = sound::play(tap), stopped = sound::play(tap), music = sound::play(tap, true);
    ASSERT_NE(played, sound::none);
    for (int id : {played, stopped, music})
        listen(id);
    // A sound that is stopped does not report an end, and a loop never reaches one, so only the
    // first file is listed.
    sound::stop(stopped);
    step(0.1f);
    EXPECT_TRUE(sound::isPlaying(played));
    EXPECT_TRUE(ended.empty());
    step(0.4f);
    EXPECT_FALSE(sound::isPlaying(played));
    EXPECT_TRUE(sound::isPlaying(music));
    EXPECT_EQ(ended, std::vector<std::string>{tap});
}

TEST_F(SoundTest, pausedSoundsGoOnWhereTheyStood)
{
    int id = sound::play(tap);
    step(0.1f);
    sound::pauseAll();
    step(1);
    sound::resumeAll();
    // Played for 0.15 of its 0.2 seconds; the second spent in pause does not count.
    step(0.05f);
    EXPECT_TRUE(sound::isPlaying(id));
    step(0.3f);
    EXPECT_FALSE(sound::isPlaying(id));
}

TEST_F(SoundTest, groupsRefuseTooMany)
{
    // The first group allows two at a time; the second allows eight, but only 0.1 seconds apart.
    sound::Group two{"steps", 2, 0}, slow{"clicks", 8, 0.1f};
    EXPECT_NE(sound::play(tap, false, 1, &two), sound::none);
    EXPECT_NE(sound::play(tap, false, 1, &two), sound::none);
    EXPECT_EQ(sound::play(tap, false, 1, &two), sound::none);
    EXPECT_NE(sound::play(tap, false, 1, &slow), sound::none);
    EXPECT_EQ(sound::play(tap, false, 1, &slow), sound::none);
    step(0.15f);
    EXPECT_NE(sound::play(tap, false, 1, &slow), sound::none);
    EXPECT_EQ(sound::play("soundeffect_ogg/missing.ogg"), sound::none);
    // An id that nobody plays is ignored.
    sound::stop(12345);
}

TEST_F(SoundTest, anEndMayStartTheNextSound)
{
    int next = sound::none;
    sound::onFinished(sound::play(tap), [&](int, const std::string& file) { next = sound::play(file); });
    // The first ends at about 0.2, so the next is halfway through.
    step(0.3f);
    EXPECT_TRUE(sound::isPlaying(next));
}
