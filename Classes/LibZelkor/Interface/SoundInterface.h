#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <cstdint>
#include <map>
#include <string>

enum class SoundType { Music = 1, Effects = 2 };

// Sounds and music by name, or by the keys of "config/sound.plist". Silent until they are switched on.
class SoundInterface : public Ref {
public:
    explicit SoundInterface(int mostEffects = 100); // at once
    // The one that code outside the game's services plays through, if any.
    static SoundInterface* getDelegate() { return s_delegate; }
    static void setDelegate(SoundInterface* delegate) { s_delegate = delegate; }

    // --- Music: one track at a time
    void playBackgroundMusic(const std::string& name, bool loop); // nothing when it plays already
    void playBackgroundMusic(const std::string& key, int index, bool loop);
    void playBackgroundMusic(int index, bool loop); // of the key "BACKGROUND"
    virtual void pauseBackGroundMuisc(); // until `resumeSound`
    void stopBackGroundMuisc();

    // --- Effects: an id, or -1 for one that does not play
    int play2d(const std::string& file, bool loop); // whatever is switched off
    // At most 16 at a time unless forced; a unique one not while it still plays. The table may list several
    // takes under an effect's own name: asked for again within 0.4 s, it plays the next one.
    virtual int playEffect(
        const std::string& name, bool loop = false, bool force = false, bool unique = false);
    int checkAndPlayEffect(const std::string& name); // not twice in 0.2 s
    int playEffectsByKey(const std::string& key, int index, bool loop);
    int playEffectByKey(const std::string& key, int index); // not twice in 0.2 s
    void pauseEffect(int id);
    void resuemEffect(int id);
    void stopEffect(int id); // never the music
    void stopAllEffect();

    // --- Everything
    virtual void pauseSound() { pauseBackGroundMuisc(); }
    virtual void resumeSound(); // the last track, from its beginning
    void pauseAllSound();
    void resuemAllSound();

    // --- Volumes from 0 to 1
    void setVolumeBackgroundMusic(float volume);
    float getVolumeBackgroundMusic() const { return m_musicVolume; }
    void setVolumeEffect(float volume);
    float getVolumeEffect() const { return m_effectVolume; }

    // --- Switches: true while it is heard
    bool getMute() const { return m_isMusicOn; }
    void setMute(bool on) { m_isMusicOn = on; }
    bool getEffectMute() const { return m_isEffectOn; }
    void setEffectMute(bool on) { m_isEffectOn = on; }
    void setSoundStatus(SoundType type); // the other way round

    virtual std::string getSoundFileName(const std::string& name) const;
    static std::string valueForKeyAndIndex(const std::string& key, int index); // "" when there is none

protected:
    ~SoundInterface() override;

    struct Effect {
        std::string name;
        std::int64_t start; // milliseconds
    };
    const Effect* findEffect(const std::string& name) const; // the latest that still plays

private:
    struct Take {
        int index;
        std::int64_t start;
    };
    std::string nextTake(const std::string& name);

    static inline SoundInterface* s_delegate = nullptr;
    const int m_mostEffects;
    std::map<int, Effect> m_effects; // by id
    std::map<std::string, Take> m_lastTakes; // by name
    std::map<std::string, std::int64_t> m_lastChecked; // by name
    std::string m_musicName;
    int m_music = -1;
    float m_musicVolume = 1;
    float m_effectVolume = 1;
    bool m_isMusicOn = false;
    bool m_isEffectOn = false;
};
