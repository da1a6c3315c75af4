#pragma once

#include "Score.h"

#include <random>

constexpr int rate = 44100;

// Adds one note to the samples, which grow as long as it rings. Throws for an unknown instrument.
void playNote(
    const std::string& instrument, const Note& note, std::mt19937& chance, std::vector<float>& samples);
