#include "base/Geometry.h"

#include <charconv>

namespace engine {

std::optional<Color4> colorFromText(std::string_view text)
{
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9))
        return {};
    std::uint32_t bits = 0;
    const char* end = text.data() + text.size();
    if (std::from_chars(text.data() + 1, end, bits, 16).ptr != end)
        return {};
    if (text.size() == 7)
        bits = bits << 8 | 0xFF;
    return Color4(
        std::uint8_t(bits >> 24), std::uint8_t(bits >> 16), std::uint8_t(bits >> 8), std::uint8_t(bits));
}

Transform Transform::inverse() const
{
    const float determinant = a * d - b * c;
    if (determinant == 0 || !std::isfinite(determinant))
        return {};
    const float f = 1 / determinant;
    return {d * f, -b * f, -c * f, a * f, (c * ty - d * tx) * f, (b * tx - a * ty) * f};
}

} // namespace engine
