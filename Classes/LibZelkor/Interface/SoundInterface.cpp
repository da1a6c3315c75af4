/*
 * Turns names or table keys into files and plays them, with music as a single track and effects as
 * a map of running ids. The keyed calls end in the named ones, which ask the on and off switches.
 * `m_musicName` keeps a running track from starting over and also remembers a paused one for
 * `resumeSound`. The limit of 16, the test for unique effects and later volume changes all work on
 * `m_effects`, which an effect leaves when it finishes or is stopped.
 */
#include "LibZelkor/Interface/SoundInterface.h"

#include "LibZelkor/Util/GMConfigData.h"
#include "base/Clock.h"
#include "files/PropertyList.h"
#include "sound/Sound.h"

#include <algorithm>

SoundInterface::SoundInterface(int mostEffects)
    : m_mostEffects(mostEffects)
{
}

SoundInterface::~SoundInterface()
{
    // A delegate that has been set in the meantime stays in place.
    if (s_delegate == this)
        s_delegate = nullptr;
}

std::string SoundInterface::getSoundFileName(const std::string& name) const
{
    return GMConfigData::getIntForKey("debug_Audioformat") ? "soundeffect_mp3/" + name + ".mp3"
                                                           : "soundeffect_ogg/" + name + ".ogg";
}

std::string SoundInterface::valueForKeyAndIndex(const std::string& key, int index)
{
    // Read once, at the first call, and kept. A negative index is turned away before the cast,
    // which would make a huge number of it.
    static const Value table = readPropertyList("config/sound.plist");
    return index < 0 ? "" : table[key][std::size_t(index)].toText();
}

// --- Music

void SoundInterface::playBackgroundMusic(const std::string& name, bool loop)
{
    if (!m_isMusicOn || name == m_musicName)
        return;
    sound::stop(m_music);
    m_musicName = name;
    m_music = sound::play(getSoundFileName(name), loop, m_musicVolume);
    // A track that has played to its end gives up its name, so the same one can be started again.
    sound::onFinished(m_music, [this](int, const std::string&) { m_musicName.clear(); });
}

void SoundInterface::playBackgroundMusic(const std::string& key, int index, bool loop)
{
    playBackgroundMusic(valueForKeyAndIndex(key, index), loop);
}

void SoundInterface::playBackgroundMusic(int index, bool loop)
{
    playBackgroundMusic("BACKGROUND", index, loop);
}

void SoundInterface::pauseBackGroundMuisc() { sound::stop(m_music); }

void SoundInterface::stopBackGroundMuisc()
{
    sound::stop(m_music);
    m_musicName.clear();
}

void SoundInterface::resumeSound()
{
    // The name is taken out first, since `playBackgroundMusic` ignores the name it already holds.
    if (const std::string name = std::exchange(m_musicName, {}); !name.empty())
        playBackgroundMusic(name, true);
}

// --- Effects

const SoundInterface::Effect* SoundInterface::findEffect(const std::string& name) const
{
    // Searches from the highest id down.
    const auto found = std::find_if(
        m_effects.rbegin(), m_effects.rend(), [&](const auto& entry) { return entry.second.name == name; });
    return found == m_effects.rend() ? nullptr : &found->second;
}

std::string SoundInterface::nextTake(const std::string& name)
{
    constexpr std::int64_t longestPause = 400;
    const std::int64_t now = clock::now();
    const auto [last, isFirst] = m_lastTakes.try_emplace(name);
    // The pause counts from the previous take, not from the first. Calls at 0, 300 and 600 ms ask
    // for takes 0, 1 and 2; one at 1000 ms starts again at 0. Where the table has no such take,
    // the plain name is played and the count returns to 0.
    const int next = isFirst || now - last->second.start >= longestPause ? 0 : last->second.index + 1;
    const std::string take = valueForKeyAndIndex(name, next);
    last->second = {take.empty() ? 0 : next, now};
    return take.empty() ? name : take;
}

int SoundInterface::play2d(const std::string& file, bool loop)
{
    // The sound gets no entry in `m_effects`, so when this is called directly, `stopAllEffect` and
    // `setVolumeEffect` pass it over.
    const sound::Group group{.name = "AudioProfile", .most = m_mostEffects, .leastDelay = 0};
    return sound::play(file, loop, m_effectVolume, &group);
}

int SoundInterface::playEffect(const std::string& name, bool loop, bool force, bool unique)
{
    constexpr std::size_t most = 16;
    if (!m_isEffectOn || name.empty() || (!force && m_effects.size() >= most) || (unique && findEffect(name)))
        return sound::none;
    // `nextTake` runs only after the checks, so a refused call does not use up a take.
    const int id = play2d(getSoundFileName(nextTake(name)), loop);
    if (id != sound::none) {
        // Stored under the name asked for, not the take's, so a unique effect is recognised
        // whichever take is playing.
        m_effects[id] = {name, clock::now()};
        sound::onFinished(id, [this](int ended, const std::string&) { m_effects.erase(ended); });
    }
    return id;
}

int SoundInterface::checkAndPlayEffect(const std::string& name)
{
    constexpr std::int64_t pause = 200;
    const std::int64_t now = clock::now();
    const auto [last, isNew] = m_lastChecked.try_emplace(name, now);
    // A refused call does not move the time. After a play at 1000 ms, a call at 1150 is dropped
    // and one at 1200 plays.
    if (!isNew && now - last->second < pause)
        return sound::none;
    last->second = now;
    return playEffect(name);
}

int SoundInterface::playEffectsByKey(const std::string& key, int index, bool loop)
{
    return playEffect(valueForKeyAndIndex(key, index), loop);
}

int SoundInterface::playEffectByKey(const std::string& key, int index)
{
    return checkAndPlayEffect(valueForKeyAndIndex(key, index));
}

void SoundInterface::pauseEffect(int id) { sound::pause(id); }

void SoundInterface::resuemEffect(int id)
{
    if (m_isEffectOn)
        sound::resume(id);
}

void SoundInterface::stopEffect(int id)
{
    if (id == m_music)
        return;
    m_effects.erase(id);
    sound::stop(id);
}

void SoundInterface::stopAllEffect()
{
    // The map is emptied before the walk, so a callback that erases an id meanwhile cannot disturb
    // the loop.
    for (const auto& [id, effect] : std::exchange(m_effects, {}))
        sound::stop(id);
}

void SoundInterface::pauseAllSound() { sound::pauseAll(); }
void SoundInterface::resuemAllSound() { sound::resumeAll(); }

// --- Volumes and switches

void SoundInterface::setVolumeBackgroundMusic(float volume)
{
    m_musicVolume = std::clamp(volume, 0.0f, 1.0f);
    sound::setVolume(m_music, m_musicVolume);
}

void SoundInterface::setVolumeEffect(float volume)
{
    m_effectVolume = std::clamp(volume, 0.0f, 1.0f);
    for (const auto& [id, effect] : m_effects)
        sound::setVolume(id, m_effectVolume);
}

void SoundInterface::setSoundStatus(SoundType type)
{
    if (type == SoundType::Effects) {
        m_isEffectOn = !m_isEffectOn;
        return;
    }
    // The switch turns first, because `resumeSound` plays only while music is on. Switching off
    // keeps the track's name for the way back.
    m_isMusicOn = !m_isMusicOn;
    m_isMusicOn ? resumeSound() : pauseBackGroundMuisc();
}
