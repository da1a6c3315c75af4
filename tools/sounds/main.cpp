#include "Instruments.h"
#include "Mix.h"

#include <algorithm>
#include <iostream>
#include <memory>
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

int main(int count, char** arguments)
{
    if (count != 3) {
        std::cerr << "Plays a score into a sound file: rollmarch-sounds OUTPUT.ogg SCORE\n";
        return 2;
    }
    try {
        save(arguments[1], mix(Score::load(arguments[2])));
        return 0;
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
