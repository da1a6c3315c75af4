#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>

// Something wrong in a file of the project, as "FILE:LINE: error: TEXT", which editors can jump to.
struct Problem : std::runtime_error {
    Problem(const std::filesystem::path& file, int line, std::string_view text)
        : std::runtime_error(file.string() + ":" + std::to_string(line) + ": error: " + std::string(text))
    {
    }
};

int lineAt(std::string_view text, std::size_t offset); // from 1
std::string readFile(const std::filesystem::path& file); // throws when it is missing
void writeFile(const std::filesystem::path& file, std::string_view text);
