/*
 * Keeps one text in a file: the first call writes the given name or a random text, later ones read
 * it back. An empty file counts as none.
 */
#include "LibZelkor/Util/Installation.h"

#include "files/Files.h"

#include <cstdio>
#include <random>

// Not from the game's own luck, which may be made to repeat itself.
static std::string makeId()
{
    std::random_device luck;
    std::string id;
    for (int part = 0; part < 4; ++part) {
        // Eight digits and the closing zero; four parts make 32 digits.
        char digits[9];
        std::snprintf(digits, sizeof digits, "%08x", unsigned(luck()));
        id += digits;
    }
    return id;
}

static std::string file() { return engine::files::writableFolder() + "device-id.txt"; }

bool hasInstallationId() { return !engine::files::readText(file()).empty(); }

std::string installationId(const std::string& name)
{
    if (std::string kept = engine::files::readText(file()); !kept.empty())
        return kept;
    // Chosen once: if the file can't be written, later calls still get this text, even with
    // another name.
    static const std::string id = name.empty() ? makeId() : name;
    engine::files::write(file(), id);
    return id;
}
