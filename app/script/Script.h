#pragma once

#include "script/Driver.h"

#include <map>
#include <string>
#include <vector>

// A walk through the game, one command a line; "#" begins a comment.
class Script {
public:
    // Throws std::invalid_argument that names file and line of an unknown command or a missing word.
    static Script load(const std::string& file);

    // The head: what the program must know before it starts.
    std::string home; // what to start from a copy of, out of tests/homes; "" = an empty one
    std::map<std::string, std::string> config;

    // Runs it to the end. When a command fails: false, after it has told the line and saved a picture.
    bool run(Driver& driver) const;

private:
    struct Line {
        int number;
        std::string text;
        std::function<void(Driver&)> command;
    };
    std::string m_file;
    std::vector<Line> m_lines;
};
