/*
 * Checks the sound service by the ids it returns and by what still sounds after a given time. An
 * id of zero or more means that a sound was started, -1 that it was refused. The times passed to
 * step decide whether a repeat is accepted, so they are part of what is checked.
 */
#include "Service/Game/SoundService.h"

#include "GameTest.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/UserDao.h"
#include "sound/Sound.h"

class SoundServiceTest : public GameTest { };

TEST_F(SoundServiceTest, TheSameEffectWaitsForItsTurn)
{
    auto* sounds = SoundService::getInstance();
    EXPECT_GE(sounds->playEffect("yx_Kick"), 0);
    EXPECT_EQ(sounds->playEffect("yx_Kick"), -1);
    EXPECT_GE(sounds->playEffect("yx_Final"), 0);
    EXPECT_EQ(sounds->playEffect(""), -1);
    step(0.15f);
    EXPECT_GE(sounds->playEffect("yx_Kick"), 0);
    EXPECT_EQ(sounds->playEffect("yx_Kick"), -1); // the first one still sounds
    sounds->setEffectStatus(false);
    // Five seconds rule out the pause between equal effects, so the next -1 can only come from the
    // switch.
    step(5);
    EXPECT_EQ(sounds->playEffect("yx_Kick"), -1);
    // Stored the other way round: status false becomes a mute flag of 1.
    EXPECT_EQ(FileDataManager::getInstance()->getIntegerForKey("effect_mute", 0), 1);
}

TEST_F(SoundServiceTest, TheStepsOfAWalkClimb)
{
    auto* sounds = SoundService::getInstance();
    std::string heard;
    // When a sound ends, the character after "Start" in its file name goes into heard: a dot for
    // the plain file, a digit for a numbered one.
    const auto walk = [&](int steps, float duration) {
        for (; steps > 0; --steps, step(duration)) {
            const int id = sounds->playEffect("yx_Start");
            sound::onFinished(
                id, [&](int, const std::string& file) { heard += file.substr(file.find("Start") + 5, 1); });
        }
        step(0.5f);
        heard += ' ';
    };
    walk(2, 0.15f);
    walk(7, 0.3f);
    // The seventh step begins again with the plain file, and so does the second walk, after the
    // half second of rest.
    EXPECT_EQ(heard, ".2 .23456. ");
    sounds->stopAllEffect();
}

TEST_F(SoundServiceTest, StoppedEffectsMakeRoom)
{
    auto* sounds = SoundService::getInstance();
    const auto playMany = [&] {
        int played = 0;
        // The wait of 0.15 gets past the pause between equal effects, so the 12 refusals come from
        // the limit of eight.
        for (int i = 0; i < 20; ++i, step(0.15f))
            played += sounds->playEffect("yx_Kick", true) >= 0;
        return played;
    };
    EXPECT_EQ(playMany(), 8);
    sounds->stopAllEffect();
    EXPECT_EQ(playMany(), 8);
    sounds->pauseSound();
    // No stopAllEffect before this round: pausing alone must free the places.
    EXPECT_EQ(playMany(), 8);
}

TEST_F(SoundServiceTest, KeysNameSoundsAndAQuickSecondOneIsDropped)
{
    auto* sounds = SoundService::getInstance();
    EXPECT_GE(sounds->playEffectByKey("BUNTON", 0), 0);
    step(0.15f);
    EXPECT_EQ(sounds->playEffectByKey("BUNTON", 0), -1);
    step(0.1f);
    EXPECT_GE(sounds->playEffectByKey("BUNTON", 0), 0);
    EXPECT_EQ(sounds->playEffectByKey("BUNTON", 1), -1);
    EXPECT_EQ(sounds->playEffectByKey("nothing", 0), -1);
    sounds->setVolume(2);
    // A volume above the range is cut to 1.
    EXPECT_EQ(sounds->getVolumeEffect(), 1);
    const int music = sounds->play2d("soundeffect_ogg/bg_UI.ogg", true);
    sounds->stopEffect(music);
    EXPECT_FALSE(sound::isPlaying(music));
}

TEST_F(SoundServiceTest, MusicFollowsThePlayersSwitch)
{
    UserDao::getInstance()->saveMusicStatus(1);
    auto* sounds = SoundService::getInstance();
    const int before = sound::play("soundeffect_ogg/yx_Button.ogg");
    sounds->resumeSound();
    EXPECT_FALSE(sounds->getIsMuteOpen());
    sounds->setMusicStatus(true);
    const int music = before + 1; // numbers rise: nothing has played in between
    EXPECT_TRUE(sound::isPlaying(music));
    // Asking for the track that already plays must not start it anew, or the old number would fall
    // silent.
    sounds->playBackgroundMusic("bg_UI", true);
    step(100);
    EXPECT_TRUE(sound::isPlaying(music));
    sounds->setMusicStatus(false);
    EXPECT_FALSE(sound::isPlaying(music));
    EXPECT_EQ(UserDao::getInstance()->getMusicStatus(), 1);
}
