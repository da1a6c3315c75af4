#pragma once

#include <memory>
#include <string>
#include <vorbis/vorbisfile.h>

namespace engine::sound {

// A loop that is decoded while it plays: a minute of music takes 10 MB when it lies ready.
class Track {
public:
    static constexpr int rate = 44100, sides = 2; // as the device plays

    static std::unique_ptr<Track> open(const std::string& path); // none when it is no such ogg file
    ~Track();

    void read(char* samples, int bytes); // by the mixer, which must not wait: no disk, no locks

private:
    explicit Track(std::string packed);

    std::string m_packed;
    OggVorbis_File m_music = {};
};

} // namespace engine::sound
