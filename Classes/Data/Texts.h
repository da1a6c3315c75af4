#pragma once

#include "LibZelkor/Engine.h"
#include "base/Value.h"

#include <string>
#include <string_view>

// What the screens say, by language: 1 English, 2 Indonesian, 3 Marathi, 4 Hindi, 5 Gujarati, 6 Tamil.
class Texts {
public:
    static constexpr int languages = 6;

    // Notices whose keys say little.
    static constexpr const char *youAreOffline = "key1", *lineLost = "key2", *tooFewCoins = "key3";

    static std::string getNameByNode(std::string_view key); // "" when the table lacks it
    // The text with a value in place of its first "%d" or "%s"; every other sign stands for itself.
    static std::string getNameByNode(std::string_view key, const Value& value);
    static std::string fillIn(std::string text, const Value& value);

    static int getLanguage(); // 0 before the first choice
    static void setLanguage(int language);
    static bool isLanguage(int number) { return number >= 1 && number <= languages; }
};
