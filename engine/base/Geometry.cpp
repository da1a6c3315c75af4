/*
 * Reads colours from text, and computes points on a curve and inverse transforms.
 */
#include "base/Geometry.h"

#include <charconv>

namespace engine {

std::optional<Color4> colorFromText(std::string_view text)
{
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9))
        return {};
    std::uint32_t bits = 0;
    const char* end = text.data() + text.size();
    // Stops at the first character that is no hex digit, so "#12G456" is refused.
    if (std::from_chars(text.data() + 1, end, bits, 16).ptr != end)
        return {};
    // Six digits mean opaque: FF8000 becomes FF8000FF.
    if (text.size() == 7)
        bits = bits << 8 | 0xFF;
    return Color4(
        std::uint8_t(bits >> 24), std::uint8_t(bits >> 16), std::uint8_t(bits >> 8), std::uint8_t(bits));
}

// Cardinal with tension 0.
Vec2 curve(Vec2 before, Vec2 from, Vec2 to, Vec2 after, float t)
{
    const float t2 = t * t;
    // The weights add up to 1; t = 0 gives `from` and t = 1 gives `to`.
    const float t3 = t2 * t;
    return before * (0.5f * (-t3 + 2 * t2 - t)) + from * (0.5f * (3 * t3 - 5 * t2 + 2))
        + to * (0.5f * (-3 * t3 + 4 * t2 + t)) + after * (0.5f * (t3 - t2));
}

Transform Transform::inverse() const
{
    const float determinant = a * d - b * c;
    // Such a transform has no usable inverse, and the default one is returned.
    if (determinant == 0 || !std::isfinite(determinant))
        return {};
    const float f = 1 / determinant;
    return {d * f, -b * f, -c * f, a * f, (c * ty - d * tx) * f, (b * tx - a * ty) * f};
}

} // namespace engine
