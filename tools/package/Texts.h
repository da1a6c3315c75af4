#pragma once

#include <filesystem>

// Joins the texts of a folder (each file: key to six texts) into the game's language table. A key may stand
// in several files, but only with the same texts.
void makeLanguageTable(const std::filesystem::path& output, const std::filesystem::path& folder);
