#pragma once

#include <string>
#include <vector>

// The loudspeaker. Closed, it answers `silent` for every sound and ignores the rest.
namespace engine::sound::device {

constexpr int silent = -1;

bool open();
void close();
void preload(const std::vector<std::string>& paths); // one after the other, in the background
int play(const std::string& path, bool loop, float volume); // a channel
void stop(int channel); // within 30 ms, as `pause`: a sound cut off clicks
void pause(int channel);
void resume(int channel);
void setVolume(int channel, float volume);

} // namespace engine::sound::device
