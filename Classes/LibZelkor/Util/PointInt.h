/*
 * Two whole numbers with addition and comparison; add and += both go through +, so the sum is
 * written in one place.
 */
#pragma once

// A point on a grid.
struct PointInt {
    int x = 0;
    int y = 0;

    void add(const PointInt& other) { *this += other; }
    PointInt operator+(const PointInt& other) const { return {x + other.x, y + other.y}; }
    PointInt& operator+=(const PointInt& other) { return *this = *this + other; }
    bool operator==(const PointInt&) const = default;
};
