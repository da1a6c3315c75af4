#pragma once

#include <string>

// The loudspeaker. Closed, it answers `silent` for every sound and ignores the rest.
namespace engine::sound::device {

constexpr int silent = -1;

bool open();
void close();
void preload(const std::string& path);
int play(const std::string& path, bool loop, float volume); // a channel
void stop(int channel);
void pause(int channel);
void resume(int channel);
void setVolume(int channel, float volume);

} // namespace engine::sound::device
