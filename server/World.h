#pragma once

#include "Robots.h"
#include "Tables.h"
#include "Timers.h"

#include <random>

// What every room needs: the time, the tables, and luck.
struct World {
    Tables tables;
    Timers timers;
    std::mt19937 luck;
    Robots robots{tables};
    double patience = 5; // seconds since the last one came, before robots fill a quick match
    double absence = 120; // seconds that a player may stay away from a match
    int refusedReports = 0; // of matches: no honest device sends such

    int pick(int least, int most) { return std::uniform_int_distribution<int>(least, most)(luck); }
};
