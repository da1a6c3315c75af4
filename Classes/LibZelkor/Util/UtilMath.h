#pragma once

#include "LibZelkor/Engine.h"
#include "base/Geometry.h"

#include <vector>

// Chance, rounding and plane geometry. Angles are degrees.
class UtilMath {
public:
    static int getRandNumber(int upper, int lower); // lower to upper - 1
    static float randZeroToOne();
    static float randMinusOneToOne();
    static int randMax(int max); // 0 to max, which comes once in millions of draws

    static double round(double value); // halves away from zero
    static bool floatEQ(float a, float b); // within 0.0001
    static float getTimeByDS(float distance, float speed) { return distance / speed; }
    static int getDigit(int value); // decimal digits; 0 for a negative value
    static int hex_char_value(char digit); // 0 for what is no digit
    static int hex_to_decimal(const char* digits, int count);

    static float getAngleByVec(Vec2 way); // clockwise from the x axis, above 0 up to 360
    static float getAngleByPoints(Vec2 a, Vec2 b); // counter-clockwise, -180 to 180
    static float getAngleByTwoPoints(Vec2 a, Vec2 b); // either way, 0 to 180
    static Vec2 coordinateAngleConversion(
        float degrees, Vec2 point, Vec2 centre = {}); // turned counter-clockwise

    static bool intersect(Vec2 p1, Vec2 p2, Vec2 p3, Vec2 p4); // segments; touching counts
    static bool intersectWithRect(Vec2 a, Vec2 b, const Rect& rect); // meets an edge
    // Shape 0 is the rectangle, 2 its lower right half, any other its lower left half.
    static bool intersectWithRectOrRT(Vec2 a, Vec2 b, const Rect& rect, int shape);

    // The centre of the first n points: of the circle through the widest triangle among them.
    static Vec2 calc(int n, int k, const std::vector<Vec2>& points);
};

double mult(Vec2 a, Vec2 b, Vec2 c); // cross product of a - c and b - c
int mul(int n, int k); // n over k
int dis(Vec2 a, Vec2 b, Vec2 c); // perimeter, cut to a whole number
