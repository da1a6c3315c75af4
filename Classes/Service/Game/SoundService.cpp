/*
 * Plays the game's effects and music through SoundInterface and applies the player's two switches.
 * The base's mute flags run opposite to their names here: true lets sound play, while the saved
 * settings hold true for off, so each value is turned round between the two. Pausing stops the
 * music for good, and resuming picks a track afresh from currentGame.
 */
#include "Service/Game/SoundService.h"

#include "Constants/Events.h"
#include "Data/CurrentGame.h"
#include "Data/UserSettings.h"
#include "Service/Game/Profile.h"
#include "Service/Platform/PlatformService.h"
#include "base/Clock.h"
#include "sound/Sound.h"

static constexpr int mostEffects = 8;
static constexpr const char* effectsOff = "effect_mute";

SoundService* SoundService::getInstance()
{
    static RefPtr<SoundService> service(new SoundService);
    return service;
}

SoundService::SoundService()
    : SoundInterface(mostEffects)
{
    setMute(!Profile::getMusicStatus());
    setEffectMute(!settings::number(effectsOff));
}

std::string SoundService::getSoundFileName(const std::string& name) const
{
    return "soundeffect_ogg/" + name + ".ogg";
}

int SoundService::playEffect(const std::string& name, bool loop, bool force, bool unique)
{
    constexpr std::int64_t leastDelay = 100;
    const Effect* playing = findEffect(name);
    // A repeat within 100 ms is dropped, not queued: with a start at 1000, a call at 1099 gets
    // sound::none and one at 1100 goes through.
    if (playing && clock::now() - playing->start < leastDelay)
        return sound::none;
    return SoundInterface::playEffect(name, loop, force, unique);
}

void SoundService::loadSound()
{
    std::vector<std::string> files;
    for (const char* name : {"yx_Button", "yx_newDice", "yx_Final", "yx_Fireworks", "yx_Start",
             "yx_StartGame", "yx_Kick", "yx_Ladder", "yx_Laba", "yx_Coins", "yx_Victory", "yx_Safety"})
        files.push_back(getSoundFileName(name));
    // The steps end at the first empty value, so a gap in them would hide those behind it.
    for (int step = 1; !valueForKeyAndIndex("yx_Start", step).empty(); ++step) // of a walk
        files.push_back(getSoundFileName(valueForKeyAndIndex("yx_Start", step)));
    sound::preload(files);
}

void SoundService::setVolume(float volume)
{
    setVolumeBackgroundMusic(volume);
    setVolumeEffect(volume);
}

void SoundService::pauseSound()
{
    pauseBackGroundMuisc();
    stopAllEffect();
    sound::stopAll();
}

void SoundService::resumeSound()
{
    sound::resumeAll();
    if (!currentGame.isGaming)
        playBackgroundMusic("bg_UI", true);
    else
        playBackgroundMusic(currentGame.type == Ludo ? "bg_Flay" : "bg_Snake", true);
}

void SoundService::setMusicStatus(bool on)
{
    PlatformService::getInstance()->onEventOneByOne(
        on ? events::musicOn : events::musicOff, {on ? "open_music" : "close_music", "1"});
    Profile::saveMusicStatus(!on);
    // Set before resumeSound(), so that the flag already stands when the music is started.
    setMute(on);
    on ? resumeSound() : pauseBackGroundMuisc();
}

void SoundService::setEffectStatus(bool on)
{
    PlatformService::getInstance()->onEventOneByOne(
        on ? events::effectsOn : events::effectsOff, {on ? "open_effect" : "close_effect", "1"});
    settings::save(effectsOff, !on);
    setEffectMute(on);
}
