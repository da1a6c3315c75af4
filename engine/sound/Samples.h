#pragma once

#include <string>
#include <vector>

struct Mix_Chunk;

// Short sounds as the mixer plays them. Decoded once, by whoever needs them first, and kept.
namespace engine::sound::samples {

Mix_Chunk* of(const std::string& path); // none when it can't be read
void preload(const std::vector<std::string>& paths); // one after the other, in the background
void clear(); // only while the mixer plays none

} // namespace engine::sound::samples
