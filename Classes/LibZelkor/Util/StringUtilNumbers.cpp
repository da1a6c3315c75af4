#include "LibZelkor/Util/StringUtil.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <cstdlib>

namespace {

// A comma before every third digit counted from the end of the whole part, never at its very start.
std::string withCommas(std::string digits)
{
    std::size_t point = std::min(digits.find('.'), digits.size());
    for (std::size_t at = point; at > 3; at -= 3)
        digits.insert(at - 3, 1, ',');
    return digits;
}

// Cut after so many decimals; a number that is only nearly a shorter one (1.13 is a little less) is that one.
double cutDown(double value, int decimals)
{
    constexpr double nearly = 1e-15;
    const double scale = std::pow(10, decimals);
    return std::floor(value * scale + std::abs(value * scale) * nearly) / scale;
}

// A price of 4.99 that was a float is 4.98999977 now.
double asWritten(double value)
{
    if (std::abs(value) > 1e9 || value != double(float(value)))
        return value;
    char text[32];
    const char* end = std::to_chars(text, text + sizeof text, float(value)).ptr;
    std::from_chars(text, end, value);
    return value;
}

} // namespace

std::string StringUtil::thousandsSeparators(int value)
{
    return withCommas(std::to_string(std::llabs(value)));
}

std::string StringUtil::formatIntComma(int value) { return withCommas(std::to_string(value)); }

std::string StringUtil::formatFloat(double value)
{
    if (value == std::ceil(value))
        return getGString("%.0f", value);
    return getGString("%.2f", cutDown(asWritten(value), 2));
}

std::string StringUtil::formatFloatComma(double value) { return withCommas(formatFloat(value)); }

std::string StringUtil::formatInt(long long amount, int power, const std::string& format)
{
    constexpr std::string_view letters = " KMBT";
    const double first = std::pow(10, std::max(power, 3));
    double value = double(amount);
    std::size_t unit = 0;
    for (; value / first >= 1 && unit < letters.size() - 1; ++unit)
        value /= 1000;

    int decimals = unit ? std::clamp(3 - intLength(value), 0, 2) : 0;
    std::string number = getGString("%.*f", decimals, unit ? cutDown(value, decimals) : value);
    return getGString(format.c_str(), number.c_str(), letters[unit]);
}

int StringUtil::intLength(double value)
{
    int length = 0;
    for (; std::floor(value) >= 1; value /= 10)
        ++length;
    return length;
}

std::string StringUtil::getSubString(int, int, int value, char mark)
{
    float unit = value >= 100'000'000 ? 100'000'000.f : 10'000.f;
    std::string text = getGString("%f", double(float(value) / unit)).substr(0, 4);
    if (text[3] == '.')
        text.pop_back();
    std::ranges::replace(text, '.', mark);
    return text;
}
