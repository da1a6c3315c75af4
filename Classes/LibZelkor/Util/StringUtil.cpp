/*
 * Formats, splits, replaces and encodes texts. The splitting methods build on each other:
 * splitString keeps each piece, analysisStringReturnString drops an empty last one, and the number
 * readers and the map convert what that leaves. They append to the caller's list without clearing
 * it.
 */
#include "LibZelkor/Util/StringUtil.h"

#include <cmath>
#include <cstdarg>
#include <cstdio>
#include <cstdlib>

std::string StringUtil::getGString(const char* format, ...)
{
    va_list arguments;
    va_start(arguments, format);
    va_list again;
    // The first vsnprintf only measures but uses up its arguments, so the second needs a copy.
    va_copy(again, arguments);
    // A failed measurement is negative and becomes an empty text.
    std::string text(std::size_t(std::max(0, std::vsnprintf(nullptr, 0, format, arguments))), '\0');
    // One more than the size, for the closing zero.
    std::vsnprintf(text.data(), text.size() + 1, format, again);
    va_end(again);
    va_end(arguments);
    return text;
}

std::string StringUtil::getName(std::string_view path)
{
    // A path with a backslash anywhere is split at backslashes, any other at slashes.
    std::size_t folder = path.rfind(path.find('\\') == path.npos ? '/' : '\\');
    std::string_view name = path.substr(folder + 1); // npos + 1 is 0
    return std::string(name.substr(0, name.rfind('.')));
}

void StringUtil::splitString(
    std::string_view text, std::string_view separator, std::vector<std::string>& pieces)
{
    // An empty separator would be found at 0 forever; the list stays as it was.
    if (separator.empty())
        return;
    for (std::size_t end; (end = text.find(separator)) != text.npos;
         text.remove_prefix(end + separator.size()))
        pieces.emplace_back(text.substr(0, end));
    // What follows the last separator, so at least one piece is added: "a,,b" gives "a", "" and
    // "b".
    pieces.emplace_back(text);
}

void StringUtil::analysisStringReturnString(
    std::vector<std::string>& pieces, std::string_view text, char separator)
{
    splitString(text, {&separator, 1}, pieces);
    // There is a last piece, since the separator isn't empty. Just one is dropped: "1,," gives "1"
    // and "".
    if (pieces.back().empty())
        pieces.pop_back();
}

void StringUtil::analysisStringReturnInt(std::vector<int>& numbers, std::string_view text, char separator)
{
    std::vector<std::string> pieces;
    analysisStringReturnString(pieces, text, separator);
    // A piece that is no number becomes 0 and keeps its place.
    for (const std::string& piece : pieces)
        numbers.push_back(std::atoi(piece.c_str()));
}

void StringUtil::analysisStringReturnFloat(std::vector<float>& numbers, std::string_view text, char separator)
{
    std::vector<std::string> pieces;
    analysisStringReturnString(pieces, text, separator);
    for (const std::string& piece : pieces)
        numbers.push_back(float(std::atof(piece.c_str())));
}

std::map<int, int> StringUtil::analysisStringToMap(std::string_view text)
{
    std::vector<int> numbers;
    analysisStringReturnInt(numbers, text, ',');
    std::map<int, int> map;
    // The size before the insertion plus 1 is a new key each time.
    for (int number : numbers)
        map.emplace(int(map.size()) + 1, number);
    return map;
}

std::string StringUtil::wrapString(std::string text, std::string_view from, std::string_view to)
{
    // Length counts bytes, so a letter of several bytes in UTF-8 changes nothing.
    return from.size() == 1 ? replace_all_distinct(text, from, to) : text;
}

std::string& StringUtil::replace_all(std::string& text, std::string_view from, std::string_view to)
{
    // Replacing "a" by "aa" until none is left would never end, so such a pair gets a single pass.
    if (from.empty() || to.find(from) != to.npos)
        return replace_all_distinct(text, from, to);
    // Searches from the start again, so matches that a replacement creates count too: "aaaa" with
    // "aa" to "a" ends as "a", where a single pass gives "aa".
    for (std::size_t at; (at = text.find(from)) != text.npos;)
        text.replace(at, from.size(), to);
    return text;
}

std::string& StringUtil::replace_all_distinct(std::string& text, std::string_view from, std::string_view to)
{
    if (from.empty())
        return text;
    // Continues behind the inserted text, which isn't searched.
    for (std::size_t at = 0; (at = text.find(from, at)) != text.npos; at += to.size())
        text.replace(at, from.size(), to);
    return text;
}

std::string& StringUtil::trim(std::string& text)
{
    // In a text of blanks npos + 1 is 0, and this erases it whole.
    text.erase(text.find_last_not_of(' ') + 1);
    text.erase(0, text.find_first_not_of(' '));
    return text;
}

std::string StringUtil::UrlEncode(std::string_view text)
{
    constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789._-*";
    std::string encoded;
    for (char character : text) {
        if (plain.find(character) != plain.npos)
            encoded += character;
        else
            encoded += getGString("%%%02X", std::uint8_t(character));
    }
    return encoded;
}

std::string StringUtil::UrlDecode(std::string_view text)
{
    constexpr std::string_view reserved = "@!$&'()*+,-./:;=?_";
    std::string decoded;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // At the end this is shorter than two, and the "%" stays as it is.
        const std::string digits(text.substr(i + 1, 2));
        if (text[i] == '%' && digits.size() == 2 && std::isxdigit(std::uint8_t(digits[0]))
            && std::isxdigit(std::uint8_t(digits[1]))) {
            char character = char(std::strtol(digits.c_str(), nullptr, 16));
            // "%20" becomes a blank, but "%41" is a letter and is copied sign by sign.
            if (!std::isalnum(std::uint8_t(character)) && reserved.find(character) == reserved.npos) {
                decoded += character;
                // Skips the two digits; the loop itself steps past the "%".
                i += 2;
                continue;
            }
        }
        decoded += text[i] == '+' ? ' ' : text[i];
    }
    return decoded;
}
