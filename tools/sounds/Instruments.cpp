/*
 * Synthesizes notes from decaying sine waves and filtered noise. playNote looks up the instrument
 * and calls ring once for each partial and once for the noise; ring shapes what the given function
 * returns and adds it to the shared samples. Since it adds, notes may overlap and come in any
 * order of time.
 */
#include "Instruments.h"

#include <cmath>
#include <functional>
#include <numbers>
#include <stdexcept>
#include <utility>

namespace {

struct Partial {
    double ratio; // to the pitch
    double gain;
    double ring = 0; // seconds until a third is left, for a4; lower notes ring longer
};

// The table below fills these fields by position, so a new field belongs at the end, with a
// default that suits the present instruments.
struct Instrument {
    std::vector<Partial> partials;
    double noise = 0; // of the stick, or all there is
    double noiseRing = 0.01;
    double brightness = 0.5; // of the noise: 0 dull, 1 hissing
    double attack = 0.002;
    double release = 0; // 0: struck, rings by itself; else held for its length and then let go
};

const std::map<std::string, Instrument>& instruments()
{
    static const std::map<std::string, Instrument> all{
        {"marimba", {{{1, 1, 0.2}, {3.93, 0.16, 0.06}, {9.6, 0.03, 0.02}}, 0.04, 0.006, 0.2}},
        {"kalimba", {{{1, 1, 0.24}, {2, 0.12, 0.15}, {5.4, 0.06, 0.04}}, 0.02, 0.005, 0.3}},
        {"bells", {{{1, 1, 0.45}, {2.0, 0.22, 0.3}, {4.1, 0.08, 0.15}}, 0, 0.01, 0.5, 0.003}},
        {"bass", {{{1, 1, 0.2}, {2, 0.4, 0.14}, {3, 0.12, 0.08}}, 0.02, 0.01, 0.05, 0.006}},
        {"tap", {{{1, 1, 0.03}, {2.76, 0.2, 0.015}}, 0.04, 0.004, 0.3, 0.001}},
        {"wood", {{{1, 1, 0.022}, {2.41, 0.45, 0.012}, {4.3, 0.15, 0.006}}, 0.25, 0.004, 0.5, 0.0008}},
        {"coin", {{{1, 1, 0.16}, {1.47, 0.5, 0.12}, {2.32, 0.35, 0.08}}, 0, 0.01, 0.5, 0.001}},
        {"flute", {{{1, 1}, {2, 0.14}, {3, 0.05}}, 0.01, 0, 0.4, 0.05, 0.06}},
        {"pad", {{{1, 1}, {1.003, 0.8}, {2, 0.15}, {3, 0.04}}, 0, 0, 0.5, 0.35, 0.4}},
        {"shaker", {{}, 1, 0.025, 0.95, 0.006}},
        {"boom", {{{1, 1, 0.15}, {1.6, 0.4, 0.08}}, 1.6, 0.16, 0.06, 0.002}},
        {"crackle", {{}, 1, 0.004, 0.7, 0.0005}},
    };
    return all;
}

// Adds a sound from its attack until it can't be heard any more. `next` gives its samples at full strength.
void ring(const Instrument& instrument, const Note& note, double seconds, double gain,
    std::vector<float>& samples, const std::function<double()>& next)
{
    // A struck instrument has no held time and fades from its first sample; its note length then
    // only governs a glide.
    double held = instrument.release ? note.length : 0;
    double third = instrument.release ? instrument.release : seconds;
    // The level shrinks by the same factor with every sample, so that after `third` seconds it is
    // at 1/e, about 0.37.
    double level = gain * note.strength, fade = std::exp(-1 / (third * rate));
    // Seven such spans leave e^-7, less than a thousandth. A ring of 0.2 s thus takes about 1.4 s
    // of samples.
    auto first = std::size_t(note.start * rate), count = std::size_t((held + 7 * third) * rate);
    samples.resize(std::max(samples.size(), first + count));
    for (std::size_t i = 0; i < count; ++i) {
        double time = double(i) / rate;
        // The attack rises in a straight line from 0, which avoids a click at the start.
        samples[first + i] += float(next() * level * std::min(1.0, time / instrument.attack));
        if (time >= held)
            level *= fade;
    }
}

} // namespace

void playNote(const std::string& name, const Note& note, std::mt19937& chance, std::vector<float>& samples)
{
    auto found = instruments().find(name);
    if (found == instruments().end())
        throw std::runtime_error("there is no instrument \"" + name + "\"");
    const Instrument& instrument = found->second;

    // An octave below a4, at 220 hertz, this is 2^0.6 or about 1.5, so a ring of 0.2 s becomes 0.3
    // s.
    double stretch = std::pow(440 / note.pitch, 0.6);
    double steps = note.length * rate;
    // A factor for one sample: after all the note's steps the pitch has reached `glideTo`. With
    // equal pitches it is 1 and nothing moves.
    double glide = std::pow(note.glideTo / note.pitch, 1 / steps);
    for (const auto& partial : instrument.partials) {
        double angle = 0, turn = 2 * std::numbers::pi * note.pitch * partial.ratio / rate, step = 0;
        ring(instrument, note, partial.ring * stretch, partial.gain, samples, [&] {
            // The glide stops with the note's length; what rings on keeps the last pitch.
            if (step++ < steps)
                turn *= glide;
            // Adding up the angle keeps the wave unbroken while the pitch changes. Computing it
            // from the time would make it jump.
            return std::sin(angle += turn);
        });
    }
    if (instrument.noise == 0)
        return;
    std::uniform_real_distribution<double> hiss(-1, 1);
    double low = 0, last = 0;
    ring(instrument, note, instrument.noiseRing, instrument.noise, samples, [&] {
        // A simple low-pass: `low` moves part of the way to each random value, the further the
        // brighter. `last` receives the value before that step.
        last = std::exchange(low, low + (hiss(chance) - low) * std::min(1.0, instrument.brightness + 0.02));
        // Above 0.9 only the change between neighbours is kept, which takes the low tones out as
        // well.
        return instrument.brightness > 0.9 ? low - last : low;
    });
}
