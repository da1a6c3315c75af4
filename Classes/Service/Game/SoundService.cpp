#include "Service/Game/SoundService.h"

#include "Constants/Events.h"
#include "Data/CurrentGame.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/Profile.h"
#include "Service/Platform/JniService.h"
#include "base/Clock.h"
#include "sound/Sound.h"

namespace {

const sound::Group effects{.name = "AudioProfile", .most = 8, .leastDelay = 0};
constexpr std::int64_t leastDelay = 100;
constexpr const char* effectsOff = "effect_mute";

std::string fileOf(const std::string& name) { return "soundeffect_ogg/" + name + ".ogg"; }

} // namespace

SoundService* SoundService::getInstance()
{
    static RefPtr<SoundService> service(new SoundService);
    return service;
}

SoundService::SoundService()
    : m_isMuteOpen(!Profile::getMusicStatus())
    , m_isEffectMuteOpen(!FileDataManager::getInstance()->getIntegerForKey(effectsOff, 0))
{
}

int SoundService::playEffect(const std::string& name, bool loop)
{
    if (name.empty() || !m_isEffectMuteOpen)
        return sound::none;
    const auto now = clock::now();
    const auto playing = m_playing.find(name);
    if (playing != m_playing.end() && now - playing->second < leastDelay)
        return sound::none;
    const int id = sound::play(fileOf(name), loop, 1, &effects);
    if (id != sound::none) {
        m_playing.try_emplace(name, now);
        sound::onFinished(id, [this, name](int, const std::string&) { m_playing.erase(name); });
    }
    return id;
}

void SoundService::playBackgroundMusic(const std::string& name, bool loop)
{
    if (!m_isMuteOpen || name == m_musicName)
        return;
    sound::stop(m_music);
    m_music = sound::play(fileOf(name), loop);
    m_musicName = name;
}

void SoundService::pauseBackGroundMuisc()
{
    sound::stop(m_music);
    m_musicName.clear();
}

void SoundService::pauseSound()
{
    pauseBackGroundMuisc();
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
    JniService::onEventOneByOne(
        on ? events::musicOn : events::musicOff, {on ? "open_music" : "close_music", "1"});
    Profile::saveMusicStatus(!on);
    m_isMuteOpen = on;
    on ? resumeSound() : pauseBackGroundMuisc();
}

void SoundService::setEffectStatus(bool on)
{
    JniService::onEventOneByOne(
        on ? events::effectsOn : events::effectsOff, {on ? "open_effect" : "close_effect", "1"});
    FileDataManager::getInstance()->setIntegerForKey(effectsOff, !on, true);
    m_isEffectMuteOpen = on;
}
