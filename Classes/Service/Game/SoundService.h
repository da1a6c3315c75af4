#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <string>

// The game's sounds and music by name.
class SoundService : public Ref {
public:
    static SoundService* getInstance();

    int playEffect(const std::string& name, bool loop = false);
    void playBackgroundMusic(const std::string& name, bool loop);
    void pauseBackGroundMuisc();
    void pauseSound();
    void resumeSound();
    void setMusicStatus(bool on);
    void setEffectStatus(bool on);
    bool getIsMuteOpen() const { return m_isMuteOpen; } // true while music plays
    bool getIsEffectMuteOpen() const { return m_isEffectMuteOpen; }

private:
    bool m_isMuteOpen = true;
    bool m_isEffectMuteOpen = true;
};
