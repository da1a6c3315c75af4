#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <optional>
#include <string_view>

namespace engine {

// A point or a way, in design units unless said otherwise; y points up.
struct Vec2 {
    float x = 0;
    float y = 0;

    bool operator==(const Vec2&) const = default;
    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator*(float f) const { return {x * f, y * f}; }
    Vec2 operator-() const { return {-x, -y}; }
    float length() const { return std::hypot(x, y); }
    float distance(Vec2 o) const { return (*this - o).length(); }
};

// On the way between two points, with t from 0 to 1, bent by the one before and the one after.
Vec2 curve(Vec2 before, Vec2 from, Vec2 to, Vec2 after, float t);

struct Size {
    float width = 0;
    float height = 0;

    bool operator==(const Size&) const = default;
    Size operator*(float f) const { return {width * f, height * f}; }
};

// Origin is the lower left corner.
struct Rect {
    Vec2 origin;
    Size size;

    bool operator==(const Rect&) const = default;
    float left() const { return origin.x; }
    float bottom() const { return origin.y; }
    float right() const { return origin.x + size.width; }
    float top() const { return origin.y + size.height; }
    Vec2 center() const { return {origin.x + size.width / 2, origin.y + size.height / 2}; }
    bool contains(Vec2 p) const { return p.x >= left() && p.x <= right() && p.y >= bottom() && p.y <= top(); }
    bool meets(const Rect& o) const
    {
        return left() <= o.right() && o.left() <= right() && bottom() <= o.top() && o.bottom() <= top();
    }
};

struct Color3 {
    std::uint8_t r = 255;
    std::uint8_t g = 255;
    std::uint8_t b = 255;

    bool operator==(const Color3&) const = default;
};

struct Color4 {
    std::uint8_t r = 255;
    std::uint8_t g = 255;
    std::uint8_t b = 255;
    std::uint8_t a = 255;

    Color4() = default;
    constexpr Color4(std::uint8_t r, std::uint8_t g, std::uint8_t b, std::uint8_t a = 255)
        : r(r)
        , g(g)
        , b(b)
        , a(a)
    {
    }
    constexpr Color4(Color3 c, std::uint8_t a = 255)
        : r(c.r)
        , g(c.g)
        , b(c.b)
        , a(a)
    {
    }
    Color3 rgb() const { return {r, g, b}; }
    bool operator==(const Color4&) const = default;
};

std::optional<Color4> colorFromText(std::string_view text); // "#RRGGBB" or "#RRGGBBAA"

// Maps a node's space to another: x' = a x + c y + tx, y' = b x + d y + ty.
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Vec2 apply(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    // `*this` after `inner`: what a child's transform becomes in the parent's space.
    Transform operator*(const Transform& inner) const
    {
        return {a * inner.a + c * inner.b, b * inner.a + d * inner.b, a * inner.c + c * inner.d,
            b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }
    // The identity when nothing can be inverted (a scale of 0).
    Transform inverse() const;
};

} // namespace engine
