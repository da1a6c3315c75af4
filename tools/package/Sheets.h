#pragma once

#include <filesystem>
#include <vector>

// Packs drawings into `output`.png and lists their places in `output`.plist, which `engine::frames` reads.
void makeSheet(
    const std::filesystem::path& output, const std::vector<std::filesystem::path>& svgs, float scale);

// `output` is PATH/N: writes N_tex.png and N_tex.json with the parts, and N_ske.json, which must only name
// parts that are there.
void makeSkeleton(const std::filesystem::path& output, const std::filesystem::path& skeleton,
    const std::vector<std::filesystem::path>& svgs, float scale);
