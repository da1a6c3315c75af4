#pragma once

#include <string>
#include <string_view>

// Everything here is UTF-8: the conversions return their input.
class IconvConvert {
public:
    static std::string Trim(std::string_view text); // blanks, tabs and line breaks at both ends
    static std::string transCoindg(std::string_view text) { return std::string(text); }
    static std::string GBKToUTF8(std::string_view text) { return std::string(text); }
    static std::string UTF8ToGBK(std::string_view text) { return std::string(text); }
};
