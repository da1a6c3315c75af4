/*
 * Command line front end: registers the fonts, picks a job by the first argument and passes it the
 * remaining ones as paths. The exit code is 0 for success, 1 for a problem that was thrown and 2
 * for a call that fits no command.
 */
#include "Contents.h"
#include "Picture.h"
#include "Sheets.h"
#include "Texts.h"

#include <cstdlib>
#include <iostream>

namespace fs = std::filesystem;

constexpr const char* usage = R"(Makes the parts of the app package from their sources.
  rollmarch-package sheet OUTPUT SVG...             OUTPUT.png and OUTPUT.plist
  rollmarch-package picture OUTPUT SVG
  rollmarch-package skeleton OUTPUT SKELETON SVG... OUTPUT_ske.json, OUTPUT_tex.json, OUTPUT_tex.png
  rollmarch-package texts OUTPUT FOLDER             the language table
  rollmarch-package contents OUTPUT PACKAGE ART     everything that ships as it stands
Drawings are rendered at PACKAGE_SCALE pixels for a design unit, with the fonts in PACKAGE_FONTS.
)";

// An unset variable counts as empty, because a string must not be built from a null pointer.
static std::string setting(const char* name)
{
    const char* value = std::getenv(name);
    return value ? value : "";
}

// Returns false only when the command is unknown or has the wrong number of files; failures inside
// a job come as exceptions.
static bool run(const std::string& command, const std::vector<fs::path>& files)
{
    float scale = std::strtof(setting("PACKAGE_SCALE").c_str(), nullptr);
    // The size is tested before this is called, so `first` never lies beyond the end.
    auto from = [&](int first) { return std::vector(files.begin() + first, files.end()); };
    if (command == "sheet" && files.size() >= 2)
        makeSheet(files[0], from(1), scale);
    else if (command == "picture" && files.size() == 2)
        save(render(files[1], scale).surface.get(), files[0]);
    else if (command == "skeleton" && files.size() >= 3)
        makeSkeleton(files[0], files[1], from(2), scale);
    else if (command == "texts" && files.size() == 2)
        makeLanguageTable(files[0], files[1]);
    else if (command == "contents" && files.size() == 3)
        copyContents(files[0], files[1], files[2]);
    else
        return false;
    return true;
}

int main(int count, char** arguments)
{
    try {
        useFonts(setting("PACKAGE_FONTS"));
        // The count has to be tested first: without a command, `arguments + 2` would lie behind
        // `arguments + count`.
        if (count > 1 && run(arguments[1], {arguments + 2, arguments + count}))
            return 0;
        std::cerr << usage;
        return 2;
    } catch (const std::exception& problem) {
        std::cerr << problem.what() << '\n';
        return 1;
    }
}
