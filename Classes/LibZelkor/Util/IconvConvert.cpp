/*
 * Cuts the end before the start; in a text of blanks alone npos + 1 is 0, so nothing is left.
 */
#include "LibZelkor/Util/IconvConvert.h"

std::string IconvConvert::Trim(std::string_view text)
{
    constexpr std::string_view blanks = " \f\n\t\r\v";
    text = text.substr(0, text.find_last_not_of(blanks) + 1);
    return std::string(text.substr(std::min(text.find_first_not_of(blanks), text.size())));
}
