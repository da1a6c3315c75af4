#pragma once

#include <filesystem>

// Copies what ships as it stands (layouts, tables, configuration, particles) after looking for mistakes:
// broken files, and names of frames, sounds, texts, layouts and particles that nobody has made. Prints every
// mistake, and then throws. What was copied earlier and is no longer there is removed.
void copyContents(const std::filesystem::path& output, const std::filesystem::path& package,
    const std::filesystem::path& art);
