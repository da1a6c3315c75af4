/*
 * Walks a folder with all its subfolders and collects the regular files.
 */
#include "Folders.h"

#include <algorithm>

namespace fs = std::filesystem;

std::vector<fs::path> filesBelow(const fs::path& folder, std::string_view ending)
{
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file() && entry.path().native().ends_with(ending))
            files.push_back(entry.path());
    // Directories are read in no fixed order, so sorting keeps results repeatable.
    std::ranges::sort(files);
    return files;
}
