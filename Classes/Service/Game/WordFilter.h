#pragma once

#include <string>

// Which words players may not use.
class WordFilter {
public:
    // Whether a word may be shown: no blank or line break in it, and nothing of "filterword.txt".
    static bool checkWord(const std::string& text);
};
