#pragma once

#include "Score.h"

// Interleaved left and right samples, as loud as the score asks for.
std::vector<float> mix(const Score& score);
