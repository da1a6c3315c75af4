/*
 * Tests whether segments meet each other or the edges of a rectangle or triangle, and finds a
 * centre for a group of points. The shape tests all come down to intersect, which relies on the
 * sign of the cross product from mult. The centre comes from the triple of points with the longest
 * perimeter, through whose corners a circle is laid.
 */
#include "LibZelkor/Util/UtilMath.h"

#include <algorithm>
#include <array>
#include <optional>

namespace {

struct Triangle {
    Vec2 p, q, r;
};

Triangle widestTriangle(const std::vector<Vec2>& points, std::size_t n)
{
    // Tries every triple, so the work grows with the cube of n. Perimeters are compared as whole
    // numbers and the first of equals stays; if none reaches 1, the triangle keeps its initial
    // values.
    Triangle widest;
    int perimeter = 0;
    for (std::size_t i = 0; i < n; ++i)
        for (std::size_t j = i + 1; j < n; ++j)
            for (std::size_t l = j + 1; l < n; ++l)
                if (int length = dis(points[i], points[j], points[l]); length > perimeter) {
                    perimeter = length;
                    widest = {points[i], points[j], points[l]};
                }
    return widest;
}

// None when the three lie on one line.
std::optional<Vec2> circleCentre(const Triangle& t)
{
    // The centre is equally far from p and q (e*x + f*y = g) and from q and r (i*x + k*y = l). For
    // (0, 0), (2, 0) and (0, 2) the divisor is -16 and the centre (1, 1).
    float e = 2 * (t.q.x - t.p.x), f = 2 * (t.q.y - t.p.y);
    float g = t.q.x * t.q.x + t.q.y * t.q.y - t.p.x * t.p.x - t.p.y * t.p.y;
    float i = 2 * (t.r.x - t.q.x), k = 2 * (t.r.y - t.q.y);
    float l = t.r.x * t.r.x + t.r.y * t.r.y - t.q.x * t.q.x - t.q.y * t.q.y;
    float divisor = f * i - k * e;
    if (divisor == 0)
        return {};
    return Vec2{(f * l - k * g) / divisor, (i * g - e * l) / divisor};
}

} // namespace

double mult(Vec2 a, Vec2 b, Vec2 c)
{
    Vec2 first = a - c, second = b - c;
    // Positive when the turn from a to b around c is counter-clockwise, 0 when the three are in
    // line.
    return first.x * second.y - second.x * first.y;
}

int mul(int n, int k)
{
    long long product = 1;
    // After each round the product is n over i, so the division leaves no remainder: for 5 and 2
    // it is 5, then 5 * 4 / 2 = 10.
    for (int i = 1; i <= k; ++i)
        product = product * (n - i + 1) / i;
    return int(product);
}

int dis(Vec2 a, Vec2 b, Vec2 c) { return int(a.distance(b) + a.distance(c) + c.distance(b)); }

bool UtilMath::intersect(Vec2 p1, Vec2 p2, Vec2 p3, Vec2 p4)
{
    bool boxesMeet = std::max(p1.x, p2.x) >= std::min(p3.x, p4.x)
        && std::max(p1.y, p2.y) >= std::min(p3.y, p4.y) && std::max(p3.x, p4.x) >= std::min(p1.x, p2.x)
        && std::max(p3.y, p4.y) >= std::min(p1.y, p2.y);
    // Each product is 0 or more when the ends of one segment lie on different sides of the other's
    // line, or on it. Segments on one common line pass this even when apart, which is why the
    // boxes are compared too.
    return boxesMeet && mult(p3, p2, p1) * mult(p2, p4, p1) >= 0 && mult(p1, p4, p3) * mult(p4, p2, p3) >= 0;
}

bool UtilMath::intersectWithRect(Vec2 a, Vec2 b, const Rect& rect)
{
    // Only the four edges are tested, so a segment wholly inside gives false.
    const std::array corners{rect.origin, Vec2{rect.right(), rect.bottom()}, Vec2{rect.right(), rect.top()},
        Vec2{rect.left(), rect.top()}};
    for (std::size_t i = 0; i < corners.size(); ++i)
        if (intersect(a, b, corners[i], corners[(i + 1) % corners.size()]))
            return true;
    return false;
}

bool UtilMath::intersectWithRectOrRT(Vec2 a, Vec2 b, const Rect& rect, int shape)
{
    if (shape == 0)
        return intersectWithRect(a, b, rect);
    const Vec2 lowerLeft = rect.origin, lowerRight{rect.right(), rect.bottom()};
    const Vec2 corner = shape == 2 ? lowerRight : lowerLeft; // where the half has its right angle
    const Vec2 top{corner.x, rect.top()};
    // The last edge is the slanting one, from the top of the upright side to the opposite lower
    // corner.
    return intersect(a, b, lowerLeft, lowerRight) || intersect(a, b, corner, top)
        || intersect(a, b, top, shape == 2 ? lowerLeft : lowerRight);
}

Vec2 UtilMath::calc(int n, int, const std::vector<Vec2>& points)
{
    // A negative n counts as 0, and one beyond the list is cut to its size.
    const std::size_t count = std::min(std::size_t(std::max(n, 0)), points.size());
    if (count == 0)
        return {};
    if (count == 1)
        return points[0];
    if (count == 2)
        return points[0].y == points[1].y ? Vec2{(points[0].x + points[1].x) / 2, points[0].y}
                                          : Vec2{points[0].x, (points[0].y + points[1].y) / 2};
    const Triangle widest = widestTriangle(points, count);
    // Three points in line have no circle; the middle between the first and the last of them
    // stands in.
    return circleCentre(widest).value_or((widest.p + widest.r) * 0.5f);
}
