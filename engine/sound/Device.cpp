#include "sound/Device.h"

#include "base/Log.h"
#include "sound/Samples.h"
#include "sound/Track.h"

#include <SDL_mixer.h>
#include <SDL_timer.h>
#include <algorithm>
#include <array>
#include <atomic>
#include <span>

namespace engine::sound::device {

namespace {

constexpr int channels = 64;
bool isOpen = false;

enum class Wish { Sound, Pause, End };

struct Gain {
    std::atomic<Wish> wish;
    int level; // from 0 to `loud`; the mixer's own while the channel plays
};
std::array<Gain, channels> gains;

// In samples of both sides.
constexpr int fadeMilliseconds = 30, loud = Track::rate * Track::sides * fadeMilliseconds / 1000;

// From sample to sample: the mixer's own fades change the volume every 23 ms, which clicks as well.
void fade(int channel, void* stream, int bytes, void*)
{
    Gain& gain = gains[std::size_t(channel)];
    const Wish wish = gain.wish;
    if (wish == Wish::Sound && gain.level == loud)
        return;
    const int step = wish == Wish::Sound ? 1 : -1;
    for (Sint16& sample : std::span(static_cast<Sint16*>(stream), std::size_t(bytes) / sizeof(Sint16))) {
        gain.level = std::clamp(gain.level + step, 0, loud);
        sample = Sint16(sample * gain.level / loud);
    }
    if (gain.level > 0)
        return;
    if (wish == Wish::End)
        Mix_ExpireChannel(channel, 1);
    else
        Mix_Pause(channel);
}

// The mixer plays silence again and again where a track is decoded into it.
constexpr int buffer = 1024;
std::array<Sint16, buffer * Track::sides> nothing;
Mix_Chunk silence = {0, reinterpret_cast<Uint8*>(nothing.data()), sizeof nothing, MIX_MAX_VOLUME};

void decode(int, void* stream, int bytes, void* track)
{
    static_cast<Track*>(track)->read(static_cast<char*>(stream), bytes);
}

void forget(int, void* track) { delete static_cast<Track*>(track); }

void change(int channel, Wish wish)
{
    if (channel == silent)
        return;
    gains[std::size_t(channel)].wish = wish;
    Mix_Resume(channel); // a paused one would never end
}

int freeChannel()
{
    int channel = 0;
    while (channel < channels && Mix_Playing(channel))
        ++channel;
    return channel < channels ? channel : silent;
}

int mixerVolume(float volume) { return int(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME); }

} // namespace

bool open()
{
    if (!isOpen) {
        Mix_Init(MIX_INIT_OGG); // else whoever reads the first sound does it, and two may begin at once
        isOpen = Mix_OpenAudioDevice(Track::rate, AUDIO_S16SYS, Track::sides, buffer, nullptr, 0) == 0;
        if (isOpen)
            Mix_AllocateChannels(channels);
        else
            log("no sound: %s", Mix_GetError());
    }
    return isOpen;
}

void close()
{
    if (!isOpen)
        return;
    for (int channel = 0; channel < channels; ++channel)
        stop(channel);
    SDL_Delay(2 * fadeMilliseconds);
    Mix_HaltChannel(-1);
    samples::clear();
    Mix_CloseAudio();
    isOpen = false;
}

void preload(const std::vector<std::string>& paths)
{
    if (isOpen)
        samples::preload(paths);
}

int play(const std::string& path, bool loop, float volume)
{
    if (!isOpen)
        return silent;
    auto track = loop ? Track::open(path) : nullptr;
    Mix_Chunk* sound = track ? &silence : samples::of(path);
    const int channel = sound ? freeChannel() : silent;
    if (channel == silent)
        return silent;
    Mix_ExpireChannel(channel, 0); // the last sound there may have ended while `fade` was ending it
    gains[std::size_t(channel)].wish = Wish::Sound;
    gains[std::size_t(channel)].level = loop ? 0 : loud; // a loop begins with what its end leaves ringing
    if (track)
        Mix_RegisterEffect(channel, decode, forget, track.release());
    Mix_RegisterEffect(channel, fade, nullptr, nullptr);
    setVolume(channel, volume);
    return Mix_PlayChannel(channel, sound, loop ? -1 : 0);
}

void stop(int channel) { change(channel, Wish::End); }
void pause(int channel) { change(channel, Wish::Pause); }
void resume(int channel) { change(channel, Wish::Sound); }

void setVolume(int channel, float volume)
{
    if (channel != silent)
        Mix_Volume(channel, mixerVolume(volume));
}

} // namespace engine::sound::device
