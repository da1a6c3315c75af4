#pragma once

#include <filesystem>
#include <optional>
#include <string>

// Asks the store what was paid for. Its books are those of the desktop's Java part, in the players' folders.
class Store {
public:
    // The product; none while nobody has paid this order from that device.
    std::optional<int> paidProduct(const std::string& order, const std::string& device) const;

    std::filesystem::path folder; // somewhere below it; "": there is no store
};
