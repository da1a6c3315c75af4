#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

struct Note {
    double start = 0; // seconds
    double length = 0;
    double pitch = 0; // hertz
    double glideTo = 0; // the pitch at its end
    double strength = 1;
};

// What one instrument plays.
struct Part {
    std::string instrument;
    double volume = 1;
    double pan = 0; // -1 left, 1 right
    std::vector<Note> notes;
};

// A sound as text; art/sounds/README.md tells how to write one.
struct Score {
    double tempo = 120; // beats a minute
    double loudness = -20; // LUFS of its loudest moment
    double room = 0.12; // how much of it comes back from the walls
    bool loops = false; // without a seam: what rings on at the end is heard at the beginning
    double length = 0; // seconds up to the end of the last note
    std::vector<Part> parts;

    static Score load(const std::filesystem::path& file); // throws std::runtime_error with file and line

private:
    void readLine(std::string_view line, std::map<std::string, std::vector<std::string>>& phrases);
    void readNotes(Part& part, const std::vector<std::string>& words);
};
