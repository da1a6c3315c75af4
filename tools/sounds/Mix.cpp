/*
 * Turns a score into finished stereo samples. Each part is played into a mono track and panned
 * onto two sides; then come the room, the wrapping of a loop or the trimming of a single sound,
 * and last the loudness. That order matters, because echoes have to be wrapped or trimmed too and
 * the loudness is measured on the final result.
 */
#include "Mix.h"

#include "Instruments.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <ebur128.h>
#include <memory>

namespace {

using Side = std::vector<float>;

// Players never hit exactly on time or equally hard; without this a tune sounds like a machine.
Note played(Note note, std::mt19937& chance)
{
    std::uniform_real_distribution<double> wobble(-1, 1);
    // Up to 4 ms early or late, but never before the start, where there are no samples.
    note.start = std::max(0.0, note.start + 0.004 * wobble(chance));
    note.strength *= 1 + 0.1 * wobble(chance);
    return note;
}

Side playPart(const Part& part, bool lively)
{
    // A fixed seed makes the same score give the same samples on each run.
    std::mt19937 chance(7);
    Side samples;
    for (const auto& note : part.notes)
        playNote(part.instrument, lively ? played(note, chance) : note, chance, samples);
    return samples;
}

// A small wooden room: four echoes that feed themselves, each a little duller every time.
void addRoom(Side& side, double amount, std::array<int, 4> delays)
{
    Side wet(side.size());
    for (int delay : delays) {
        // The line is a ring as long as the delay: the slot read now was filled `delay` samples
        // ago and is then overwritten. 1187 samples are about 27 ms.
        Side line(delay);
        float dull = 0;
        for (std::size_t i = 0; i < side.size(); ++i) {
            float& echo = line[i % line.size()];
            wet[i] += echo;
            // Moving only 0.45 of the way smooths the echo, and feeding back 0.6 of it, less than
            // 1, lets it die away.
            dull += (echo - dull) * 0.45f;
            echo = side[i] + dull * 0.6f;
        }
    }
    for (std::size_t i = 0; i < side.size(); ++i)
        side[i] += float(amount) * wet[i];
}

// What sounds after the end of a loop is heard at its beginning.
void wrap(Side& side, std::size_t length)
{
    for (std::size_t i = length; i < side.size(); ++i)
        side[i % length] += side[i];
    side.resize(length);
}

// Ends a sound where it can't be heard any more: nothing shall wait for its last echo.
void trimSilence(Side& left, Side& right)
{
    auto loud = [](float a, float b) { return std::abs(a) < std::abs(b); };
    // Silence is 0.6 percent of the left side's peak, about 44 dB below it. Both sides must be
    // under it, so they keep equal lengths.
    float silence = 0.006f * std::abs(*std::ranges::max_element(left, loud));
    auto end = left.size();
    while (end > 1 && std::abs(left[end - 1]) < silence && std::abs(right[end - 1]) < silence)
        --end;
    left.resize(end);
    right.resize(end);
    // The last 50 ms, or the whole of a shorter sound, fade down to exactly 0 so that the cut does
    // not click.
    auto fade = std::min<std::size_t>(end, rate / 20);
    for (std::size_t i = 0; i < fade; ++i) {
        left[end - 1 - i] *= float(i) / float(fade);
        right[end - 1 - i] *= float(i) / float(fade);
    }
}

// LUFS of the loudest 0.4 s.
double loudness(std::vector<float> samples)
{
    // The samples are interleaved, so `rate` more of them are half a second, longer than the 0.4 s
    // window.
    samples.resize(samples.size() + rate); // short sounds count with the silence after them
    struct Free {
        void operator()(ebur128_state* state) const { ebur128_destroy(&state); }
    };
    std::unique_ptr<ebur128_state, Free> meter(ebur128_init(2, rate, EBUR128_MODE_M));
    // This floor also replaces the minus infinity that the meter gives for silence.
    double loudest = -70;
    constexpr std::size_t step = rate / 10;
    for (std::size_t frame = 0; frame + step <= samples.size() / 2; frame += step) {
        ebur128_add_frames_float(meter.get(), &samples[frame * 2], step);
        double moment = -70;
        ebur128_loudness_momentary(meter.get(), &moment);
        loudest = std::max(loudest, moment);
    }
    return loudest;
}

void setLoudness(std::vector<float>& samples, double wanted)
{
    constexpr float highestPeak = 0.8f;
    // Decibels to a factor: wanted -20 and measured -26 give 10^(6/20), about 2.
    float gain = float(std::pow(10, (wanted - loudness(samples)) / 20));
    float peak = 0;
    for (float sample : samples)
        peak = std::max(peak, std::abs(sample));
    // The peak has the last word: at 0.5 the gain stops at 1.6, even if the sound then stays
    // softer than wanted.
    gain = std::min(gain, highestPeak / peak);
    for (float& sample : samples)
        sample *= gain;
}

} // namespace

std::vector<float> mix(const Score& score)
{
    Side left, right;
    for (const auto& part : score.parts) {
        Side samples = playPart(part, score.loops);
        left.resize(std::max(left.size(), samples.size()));
        right.resize(left.size());
        // Pan -1 gives angle 0 and the left side alone; 0 gives 45 degrees and 0.707 on both. The
        // squares add up to 1, so the power stays the same across the range.
        double angle = (part.pan + 1) * M_PI / 4;
        for (std::size_t i = 0; i < samples.size(); ++i) {
            left[i] += float(samples[i] * part.volume * std::cos(angle));
            right[i] += float(samples[i] * part.volume * std::sin(angle));
        }
    }
    auto length = std::size_t(score.length * rate);
    if (score.room > 0) {
        // The sides must have equal lengths again, as the interleaving below indexes both by the
        // left one.
        left.resize(std::max(left.size(), length) + rate); // room for the echoes
        right.resize(left.size());
        addRoom(left, score.room, {1187, 1543, 1871, 2203});
        addRoom(right, score.room, {1237, 1493, 1931, 2141});
    }
    if (score.loops) {
        wrap(left, length);
        wrap(right, length);
    } else {
        trimSilence(left, right);
    }

    std::vector<float> samples;
    for (std::size_t i = 0; i < left.size(); ++i) {
        samples.push_back(left[i]);
        samples.push_back(right[i]);
    }
    setLoudness(samples, score.loudness);
    return samples;
}
