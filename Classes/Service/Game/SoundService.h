#pragma once

#include "LibZelkor/Interface/SoundInterface.h"

// The game's sounds and music, and the player's switches for both.
class SoundService : public SoundInterface {
public:
    static SoundService* getInstance();

    // The same effect waits 0.1 s for its turn.
    int playEffect(
        const std::string& name, bool loop = false, bool force = false, bool unique = false) override;
    void loadSound(); // the effects that games play most, before they do
    void setVolume(float volume); // of music and effects

    void pauseBackGroundMuisc() override { stopBackGroundMuisc(); } // the next start is from the beginning
    void pauseSound() override; // the app leaves the screen
    void resumeSound() override; // and comes back, to the music of the place where the player is

    // The player's switches.
    void setMusicStatus(bool on);
    void setEffectStatus(bool on);
    bool getIsMuteOpen() const { return getMute(); } // true while music plays
    bool getIsEffectMuteOpen() const { return getEffectMute(); }

private:
    SoundService();
    std::string getSoundFileName(const std::string& name) const override;
};
