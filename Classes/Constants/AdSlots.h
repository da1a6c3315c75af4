#pragma once

#include <map>
#include <string>

// The places that can show an advertisement, each with the feature switch that opens it: "sp" rewarded
// videos, "ba" banners, "cp" whole screens.
inline const std::map<std::string, int, std::less<>> adMap{
    {"sp_001", 1}, // the prize wheel
    {"sp_002", 2}, // the buttons that offer a video
    {"sp_003", 3}, // after a prize
    {"ba_001", 4}, // the game table, by what is played
    {"ba_002", 6}, {"ba_003", 7}, {"ba_004", 11}, {"ba_005", 12}, {"ba_006", 13}, {"ba_007", 5},
    {"ba_008", 8}, {"ba_009", 9}, {"ba_010", 10}, {"ba_011", 14}, {"ba_012", 15}, {"cp_001", 16},
    {"cp_002", 17}, // a dialog closes
    {"cp_003", 18}, // the home screen opens; results
    {"cp_004", 30}, // the game table
    {"cp_005", 31}, // the prize wheel
    {"cp_006", 32}, // the tutorial's end
    {"cp_007", 27}, // whenever nothing else is said
};
