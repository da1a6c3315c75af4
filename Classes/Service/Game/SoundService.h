#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <cstdint>
#include <map>
#include <string>

// The game's sounds and music by name, and the player's switches for both.
class SoundService : public Ref {
public:
    static SoundService* getInstance();

    // An id, or -1 when it does not play: the same effect waits 0.1 s for its turn.
    int playEffect(const std::string& name, bool loop = false);

    void playBackgroundMusic(const std::string& name, bool loop); // nothing when it plays already
    void pauseBackGroundMuisc(); // the next start is from the beginning

    void pauseSound(); // the app leaves the screen
    void resumeSound(); // and comes back, to the music of the place where the player is

    // The player's switches.
    void setMusicStatus(bool on);
    void setEffectStatus(bool on);
    bool getIsMuteOpen() const { return m_isMuteOpen; } // true while music plays
    bool getIsEffectMuteOpen() const { return m_isEffectMuteOpen; }

private:
    SoundService();

    std::map<std::string, std::int64_t> m_playing; // effects with the time of their start in milliseconds
    std::string m_musicName;
    int m_music = -1;
    bool m_isMuteOpen;
    bool m_isEffectMuteOpen;
};
