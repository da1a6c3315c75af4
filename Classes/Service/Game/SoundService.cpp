#include "Service/Game/SoundService.h"

#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/GameService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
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
    : m_isMuteOpen(!UserDao::getInstance()->getMusicStatus())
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
    const auto* game = GameService::getInstance();
    if (!game->getIsGaming())
        playBackgroundMusic("bg_UI", true);
    else
        playBackgroundMusic(game->getGameType() == Ludo ? "bg_Flay" : "bg_Snake", true);
}

void SoundService::setMusicStatus(bool on)
{
    PlatformService::getInstance()->onEventOneByOne(
        on ? 9000 : 9001, {on ? "open_music" : "close_music", "1"});
    UserDao::getInstance()->saveMusicStatus(!on);
    m_isMuteOpen = on;
    on ? resumeSound() : pauseBackGroundMuisc();
}

void SoundService::setEffectStatus(bool on)
{
    PlatformService::getInstance()->onEventOneByOne(
        on ? 9002 : 9003, {on ? "open_effect" : "close_effect", "1"});
    FileDataManager::getInstance()->setIntegerForKey(effectsOff, !on, true);
    m_isEffectMuteOpen = on;
}
