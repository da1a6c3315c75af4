#include "sound/Device.h"

#include "base/Log.h"

#include <SDL_mixer.h>
#include <algorithm>
#include <map>
#include <memory>

namespace engine::sound::device {

namespace {

using Chunk = std::unique_ptr<Mix_Chunk, void (*)(Mix_Chunk*)>;

constexpr int channels = 64;
bool isOpen = false;

// Decoded once and kept: short effects, and a few tracks of music.
std::map<std::string, Chunk>& chunks()
{
    static std::map<std::string, Chunk> loaded;
    return loaded;
}

Mix_Chunk* load(const std::string& path)
{
    auto known = chunks().find(path);
    if (known == chunks().end()) {
        known = chunks().emplace(path, Chunk(Mix_LoadWAV(path.c_str()), Mix_FreeChunk)).first;
        if (!known->second)
            log("%s: no sound: %s", path.c_str(), Mix_GetError());
    }
    return known->second.get();
}

int mixerVolume(float volume) { return int(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME); }

} // namespace

bool open()
{
    if (!isOpen) {
        isOpen = Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0;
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
    Mix_HaltChannel(-1);
    chunks().clear();
    Mix_CloseAudio();
    isOpen = false;
}

void preload(const std::string& path)
{
    if (isOpen && !path.empty())
        load(path);
}

int play(const std::string& path, bool loop, float volume)
{
    Mix_Chunk* chunk = isOpen ? load(path) : nullptr;
    int channel = chunk ? Mix_PlayChannel(-1, chunk, loop ? -1 : 0) : silent;
    setVolume(channel, volume);
    return channel;
}

void stop(int channel)
{
    if (channel != silent)
        Mix_HaltChannel(channel);
}

void pause(int channel)
{
    if (channel != silent)
        Mix_Pause(channel);
}

void resume(int channel)
{
    if (channel != silent)
        Mix_Resume(channel);
}

void setVolume(int channel, float volume)
{
    if (channel != silent)
        Mix_Volume(channel, mixerVolume(volume));
}

} // namespace engine::sound::device
