/*
 * Decodes an ogg file from memory piece by piece and goes back to its start at the end, so the
 * mixer gets an endless stream.
 */
#include "sound/Track.h"

#include "files/Files.h"

#include <cstdio>

namespace engine::sound {

std::unique_ptr<Track> Track::open(const std::string& path)
{
    std::unique_ptr<Track> track(new Track(files::readText(path)));
    const vorbis_info* info = ov_info(&track->m_music, -1);
    return info && info->rate == rate && info->channels == sides ? std::move(track) : nullptr;
}

Track::Track(std::string packed)
    : m_packed(std::move(packed))
{
    // Reads straight from `m_packed`, which must therefore stay unchanged until `ov_clear` has
    // closed the file.
    std::FILE* file = fmemopen(m_packed.data(), m_packed.size(), "r");
    if (file && ov_open(file, &m_music, nullptr, 0) != 0)
        std::fclose(file);
    ov_pcm_seek(&m_music, 0); // makes the decoder, which the mixer else would
}

Track::~Track() { ov_clear(&m_music); }

void Track::read(char* samples, int bytes)
{
    const auto decode = [&] { return int(ov_read(&m_music, samples, bytes, 0, 2, 1, nullptr)); };
    while (bytes > 0) {
        int decoded = decode();
        if (decoded <= 0 && ov_pcm_seek(&m_music, 0) == 0) // it has ended
            decoded = decode();
        // Nothing even after the rewind: without this return the mixer's thread would loop here
        // for ever.
        if (decoded <= 0)
            return;
        samples += decoded;
        bytes -= decoded;
    }
}

} // namespace engine::sound
