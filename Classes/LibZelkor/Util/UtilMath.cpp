/*
 * Small stateless helpers for random numbers, digits and angles. The angle functions work in
 * degrees and convert at the edge of the standard library's radians.
 */
#include "LibZelkor/Util/UtilMath.h"

#include "base/Random.h"

#include <cmath>
#include <numbers>

namespace {

constexpr double degreesPerRadian = 180 / std::numbers::pi;

} // namespace

int UtilMath::getRandNumber(int upper, int lower) { return engine::random::number(lower, upper - 1); }

float UtilMath::randZeroToOne() { return engine::random::fraction(); }

float UtilMath::randMinusOneToOne() { return 2 * randZeroToOne() - 1; }

// Multiplying as double keeps a large max exact, where a float would round it.
int UtilMath::randMax(int max) { return int(max * double(engine::random::fraction())); }

double UtilMath::round(double value) { return std::round(value); }

bool UtilMath::floatEQ(float a, float b) { return std::abs(double(a) - double(b)) <= 0.0001; }

int UtilMath::getDigit(int value)
{
    // Zero has one digit, but the loop does not run for it, so the count starts at 1 there.
    int digits = value == 0;
    for (; value > 0; value /= 10)
        ++digits;
    return digits;
}

int UtilMath::hex_char_value(char digit)
{
    if (digit >= '0' && digit <= '9')
        return digit - '0';
    // Setting this bit turns capitals into small letters: 'F' (0x46) becomes 'f' (0x66), which
    // gives 15.
    char lower = char(digit | 0x20);
    return lower >= 'a' && lower <= 'f' ? lower - 'a' + 10 : 0;
}

int UtilMath::hex_to_decimal(const char* digits, int count)
{
    // Unsigned, so that large values wrap without undefined overflow: eight times f gives -1.
    unsigned value = 0;
    for (int i = 0; i < count; ++i)
        value = value * 16 + unsigned(hex_char_value(digits[i]));
    return int(value);
}

float UtilMath::getAngleByVec(Vec2 way)
{
    double degrees = std::atan2(way.y, way.x) * degreesPerRadian;
    // Turns the direction round: {0, 1} is 90 for atan2 and 270 here, {0, -1} gives 90, and {1, 0}
    // gives 360 rather than 0.
    return float(degrees < 0 ? -degrees : 360 - degrees);
}

float UtilMath::getAngleByPoints(Vec2 a, Vec2 b)
{
    return float(std::atan2(b.y - a.y, b.x - a.x) * degreesPerRadian);
}

float UtilMath::getAngleByTwoPoints(Vec2 a, Vec2 b) { return std::abs(getAngleByPoints(a, b)); }

Vec2 UtilMath::coordinateAngleConversion(float degrees, Vec2 point, Vec2 centre)
{
    float radians = float(degrees / degreesPerRadian);
    Vec2 way = point - centre;
    return centre
        + Vec2{way.x * std::cos(radians) - way.y * std::sin(radians),
            way.x * std::sin(radians) + way.y * std::cos(radians)};
}
