#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

// Texts of the whole game: formatting, splitting, numbers as players read them, and packed server messages.
class StringUtil {
public:
    [[gnu::format(printf, 1, 2)]] static std::string getGString(const char* format, ...);
    static std::string getName(std::string_view path); // the file name without folders and extension

    // Every piece counts, also an empty last one. The pieces are appended.
    static void splitString(
        std::string_view text, std::string_view separator, std::vector<std::string>& pieces);
    // An empty text and a separator at the end give no piece of their own. The pieces are appended.
    static void analysisStringReturnString(
        std::vector<std::string>& pieces, std::string_view text, char separator);
    static void analysisStringReturnInt(std::vector<int>& numbers, std::string_view text, char separator);
    static void analysisStringReturnFloat(std::vector<float>& numbers, std::string_view text, char separator);
    static std::map<int, int> analysisStringToMap(std::string_view text); // "10,20": 1 is 10, 2 is 20

    static std::string wrapString(
        std::string text, std::string_view from, std::string_view to); // one character
    static std::string& replace_all(
        std::string& text, std::string_view from, std::string_view to); // until none is left
    static std::string& replace_all_distinct(std::string& text, std::string_view from, std::string_view to);
    static std::string& trim(std::string& text); // blanks only

    static std::string thousandsSeparators(int value); // without its sign
    static std::string formatIntComma(int value); // 1,234,567
    static std::string formatFloat(double value); // 12 or 12.50, cut downwards
    static std::string formatFloatComma(double value);
    // 1.23K, 12.3M: units from ten to the power on. The format takes the number and the letter: "%s%c".
    static std::string formatInt(long long amount, int power, const std::string& format);
    static int intLength(double value); // digits before the point
    static std::string getSubString(
        int, int, int value, char mark); // in ten thousands or hundred millions: "12k3"

    static std::string UrlEncode(std::string_view text);
    static std::string UrlDecode(std::string_view text); // letters, digits and reserved signs stay encoded

    // The body of a server message and back; "" when it can't be read.
    static std::string gzcompress(std::string_view text);
    static std::string ungzip(std::string_view bytes);
    static std::string base64_decode_ungzip(std::string_view text);
};
