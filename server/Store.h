#pragma once

#include <filesystem>
#include <map>
#include <string>

// Asks the store what was paid for. Its books are those of the desktop's Java part, in the players' folders.
class Store {
public:
    // Which product each order was for that somebody has paid from that device.
    std::map<std::string, int> paidFrom(const std::string& device) const;

    std::filesystem::path folder; // somewhere below it; "": there is no store
};
