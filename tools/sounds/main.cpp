#include "Instruments.h"
#include "Mix.h"

#include <algorithm>
#include <fstream>
#include <iostream>
#include <memory>
#include <numeric>
#include <ogg/ogg.h>
#include <sndfile.h>

static void save(const std::filesystem::path& file, const std::vector<float>& samples)
{
    std::filesystem::create_directories(file.parent_path());
    SF_INFO info{};
    info.samplerate = rate;
    info.channels = 2;
    info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
    std::unique_ptr<SNDFILE, int (*)(SNDFILE*)> out(sf_open(file.c_str(), SFM_WRITE, &info), sf_close);
    if (!out)
        throw std::runtime_error(file.string() + ": " + sf_strerror(nullptr));
    double quality = 0.4;
    sf_command(out.get(), SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    // In small steps: the encoder keeps what it is given at once on the stack.
    constexpr std::size_t step = 4096;
    for (std::size_t i = 0; i < samples.size(); i += step)
        sf_write_float(out.get(), &samples[i], sf_count_t(std::min(step, samples.size() - i)));
}

// The library numbers each file's stream by chance. With the same number in every page the same score gives
// the same file, and an update ships only what has changed.
static void numberStream(const std::filesystem::path& file)
{
    constexpr std::size_t numberAt = 14, partsAt = 26;
    std::string ogg(std::filesystem::file_size(file), '\0');
    std::ifstream(file, std::ios::binary).read(ogg.data(), std::streamsize(ogg.size()));
    for (std::size_t at = 0; at + partsAt < ogg.size();) {
        auto* head = reinterpret_cast<unsigned char*>(ogg.data() + at);
        auto *parts = head + partsAt + 1, *body = parts + head[partsAt];
        ogg_page page{head, body - head, body, std::accumulate(parts, body, 0L)};
        std::fill_n(head + numberAt, 4, 0);
        ogg_page_checksum_set(&page);
        at += std::size_t(page.header_len + page.body_len);
    }
    std::ofstream(file, std::ios::binary).write(ogg.data(), std::streamsize(ogg.size()));
}

int main(int count, char** arguments)
{
    if (count != 3) {
        std::cerr << "Plays a score into a sound file: rollmarch-sounds OUTPUT.ogg SCORE\n";
        return 2;
    }
    try {
        save(arguments[1], mix(Score::load(arguments[2])));
        numberStream(arguments[1]);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
