/*
 * Reads one JSON value at a time as the type its key asks for. Each reader checks the shape first;
 * on a mismatch it reports through `problem` and returns a fallback such as zero or an empty text,
 * so reading goes on past a bad value. Points and insets rest on `numbers`, while lengths,
 * outlines and shadows use the private overloads that take a single array item.
 */
#include "layout/Field.h"

#include <charconv>

namespace engine {

using Json = rapidjson::Value;

namespace {
std::string_view textOf(const Json& value) { return {value.GetString(), value.GetStringLength()}; }
} // namespace

void Field::problem(const std::string& message) const
{
    reportLayoutProblem(source.fileName(), line(), "\"" + std::string(name()) + "\" " + message);
}

std::string Field::text() const
{
    if (value.IsString())
        return std::string(textOf(value));
    problem("needs a text");
    return {};
}

float Field::number() const
{
    if (value.IsNumber())
        return value.GetFloat();
    problem("needs a number");
    return 0;
}

bool Field::flag() const
{
    if (value.IsBool())
        return value.GetBool();
    problem("needs true or false");
    return false;
}

// Items that are no numbers are skipped, so both the array and the result are counted: [5, "x"]
// asked for 2 gives {5}, is reported and filled up to {5, 0}. The result has exactly `count`
// entries even then, which lets `point` and `insets` index it without a check.
std::vector<float> Field::numbers(std::size_t count) const
{
    std::vector<float> numbers;
    if (value.IsArray())
        for (const Json& item : value.GetArray())
            if (item.IsNumber())
                numbers.push_back(item.GetFloat());
    if (!value.IsArray() || value.Size() != count || numbers.size() != count) {
        problem("needs " + std::to_string(count) + " numbers");
        numbers.resize(count);
    }
    return numbers;
}

Vec2 Field::point() const
{
    const auto pair = numbers(2);
    return {pair[0], pair[1]};
}

Vec2 Field::scale() const
{
    if (!value.IsNumber())
        return point();
    return {value.GetFloat(), value.GetFloat()};
}

// 24, "50%" or "100%-24".
Length Field::length(const Json& value) const
{
    if (value.IsNumber())
        return {value.GetFloat(), 0};
    if (value.IsString()) {
        const char* end = value.GetString() + value.GetStringLength();
        Length length;
        auto [rest, error] = std::from_chars(value.GetString(), end, length.part);
        if (error == std::errc() && rest != end && *rest == '%') {
            length.part /= 100;
            // `from_chars` takes a minus but no leading plus, so a plus is skipped along with the
            // percent sign and a minus stays: "100%-24" gives part 1 and units -24. The units must
            // reach the end of the text, or the value is reported.
            rest += rest + 1 != end && rest[1] == '+' ? 2 : 1;
            if (rest == end || std::from_chars(rest, end, length.units).ptr == end)
                return length;
        }
    }
    problem("needs lengths such as 24, \"50%\" or \"100%-24\"");
    return {};
}

LengthPair Field::lengths() const
{
    if (value.IsArray() && value.Size() == 2)
        return {length(value[0]), length(value[1])};
    problem("needs two lengths");
    return {};
}

Color4 Field::color(const Json& value) const
{
    if (value.IsString())
        if (const auto color = colorFromText({value.GetString(), value.GetStringLength()}))
            return *color;
    problem("needs a colour such as \"#2B2350\" or \"#2B235080\"");
    return {};
}

Color4 Field::color() const { return color(value); }

Align Field::align() const
{
    const std::string name = text();
    if (name != "left" && name != "center" && name != "right")
        problem("needs left, center or right");
    // An unknown name has been reported by now and centres.
    return name == "left" ? Align::Left : name == "right" ? Align::Right : Align::Center;
}

Insets Field::insets() const
{
    const auto edges = numbers(4);
    return {edges[0], edges[1], edges[2], edges[3]};
}

Label::Outline Field::outline() const
{
    // The size is checked before the items are touched, since RapidJSON asserts on an index out of
    // range.
    if (value.IsArray() && value.Size() == 2 && value[0].IsNumber())
        return {value[0].GetFloat(), color(value[1])};
    problem("needs a width and a colour");
    return {};
}

Label::Shadow Field::shadow() const
{
    if (value.IsArray() && value.Size() == 4 && value[0].IsNumber() && value[1].IsNumber()
        && value[2].IsNumber())
        return {{value[0].GetFloat(), value[1].GetFloat()}, value[2].GetFloat(), color(value[3])};
    problem("needs x, y, blur and a colour");
    return {};
}

} // namespace engine
