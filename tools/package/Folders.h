#pragma once

#include <filesystem>
#include <string_view>
#include <vector>

// All files below a folder, sorted. Throws when there is no such folder. With an ending: only those.
std::vector<std::filesystem::path> filesBelow(
    const std::filesystem::path& folder, std::string_view ending = {});
