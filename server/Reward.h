#pragma once

#include "Record.h"

#include <vector>

// What a player gets, whoever gives it: `Call::pay` pays it.
struct Reward {
    int coins = 0;
    std::vector<int> frames;

    bool isNothing() const { return !coins && frames.empty(); }
    void writeTo(Record&) const; // as two lists with commas: kinds, and how many or which
};
