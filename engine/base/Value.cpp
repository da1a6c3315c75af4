/*
 * Converts whatever the variant holds to the type asked for, trying the held types in turn. Texts
 * become numbers through parseText, doubles become integers through clampTo, and toInt narrows
 * what toInt64 gives. The default serves only kinds without a conversion: a text without digits
 * gives 0, not the default. Lookups that fail return static empty objects, so value["a"]["b"] can
 * be chained without checks.
 */
#include "base/Value.h"

#include <charconv>
#include <cmath>
#include <limits>

namespace engine {

namespace {
template <class T> T parseText(std::string_view text)
{
    text.remove_prefix(std::min(text.find_first_not_of(" \t\r\n\v\f"), text.size()));
    // from_chars takes no plus sign. "+-5" keeps its plus and so gives 0 rather than -5.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // On overflow from_chars leaves the number unset: integers go to the nearer limit, a double
    // falls through to 0.
    if (error == std::errc::result_out_of_range && std::is_integral_v<T>)
        return text.starts_with('-') ? std::numeric_limits<T>::min() : std::numeric_limits<T>::max();
    return error == std::errc{} ? number : T{};
}

template <class T> T clampTo(double number)
{
    if (std::isnan(number))
        return 0;
    // The greatest integer is no double: compare with the power of two above it.
    constexpr double limit = double(std::uint64_t(1) << (std::numeric_limits<T>::digits - 1)) * 2;
    // For 64 bits the limit is 2^62 * 2 = 2^63. Both comparisons must precede the cast, which is
    // undefined outside the range; -2^63 itself still fits.
    if (number >= limit)
        return std::numeric_limits<T>::max();
    return number < -limit ? std::numeric_limits<T>::min() : T(number);
}
} // namespace

std::int64_t Value::toInt64(std::int64_t otherwise) const
{
    if (auto* number = std::get_if<std::int64_t>(&m_data))
        return *number;
    if (auto* number = std::get_if<double>(&m_data))
        return clampTo<std::int64_t>(*number);
    if (auto* yes = std::get_if<bool>(&m_data))
        return *yes;
    if (auto* text = std::get_if<std::string>(&m_data))
        return parseText<std::int64_t>(*text);
    return otherwise;
}

int Value::toInt(int otherwise) const
{
    using Limits = std::numeric_limits<int>;
    // Clamped, not cut off: 3000000000 becomes 2147483647.
    return int(std::clamp<std::int64_t>(toInt64(otherwise), Limits::min(), Limits::max()));
}

double Value::toDouble(double otherwise) const
{
    if (auto* number = std::get_if<double>(&m_data))
        return *number;
    if (auto* text = std::get_if<std::string>(&m_data))
        return parseText<double>(*text);
    return isNumber() || std::holds_alternative<bool>(m_data) ? double(toInt64()) : otherwise;
}

bool Value::toBool(bool otherwise) const
{
    if (auto* yes = std::get_if<bool>(&m_data))
        return *yes;
    // Compared letter by letter, so "0.0", "False" and " " are true.
    if (auto* text = std::get_if<std::string>(&m_data))
        return !text->empty() && *text != "0" && *text != "false";
    return isNumber() ? toDouble() != 0 : otherwise;
}

std::string Value::toText(std::string_view otherwise) const
{
    if (auto* text = std::get_if<std::string>(&m_data))
        return *text;
    if (auto* yes = std::get_if<bool>(&m_data))
        return *yes ? "true" : "false";
    if (auto* number = std::get_if<std::int64_t>(&m_data))
        return std::to_string(*number);
    if (auto* number = std::get_if<double>(&m_data)) {
        char digits[32];
        // to_chars writes the shortest digits that read back as the same double and no terminator,
        // so the end pointer bounds the text.
        return std::string(digits, std::to_chars(digits, digits + sizeof digits, *number).ptr);
    }
    return std::string(otherwise);
}

const Value::List& Value::list() const
{
    static const List empty;
    auto* list = std::get_if<List>(&m_data);
    return list ? *list : empty;
}

const Value::Map& Value::map() const
{
    static const Map empty;
    auto* map = std::get_if<Map>(&m_data);
    return map ? *map : empty;
}

const Value& Value::operator[](std::string_view key) const
{
    // Static, because the caller gets a reference that must outlive this call.
    static const Value nothing;
    const auto found = map().find(key);
    return found == map().end() ? nothing : found->second;
}

const Value& Value::operator[](std::size_t index) const
{
    static const Value nothing;
    return index < list().size() ? list()[index] : nothing;
}

} // namespace engine
