/*
 * Checks random draws, rounding, angles, crossing segments and the centre of points against values
 * worked out by hand. State is kept in the random generator alone, which the first test seeds.
 */
#include "LibZelkor/Util/UtilMath.h"
#include "base/Random.h"

#include <gtest/gtest.h>
#include <set>

TEST(UtilMath, DrawsWithinItsBounds)
{
    engine::random::seed(1);
    std::set<int> drawn, belowMax;
    for (int i = 0; i < 1000; ++i) {
        // The bounds come in reverse: 1 can be drawn and 6 cannot.
        drawn.insert(UtilMath::getRandNumber(6, 1));
        belowMax.insert(UtilMath::randMax(3));
    }
    EXPECT_EQ(drawn, (std::set{1, 2, 3, 4, 5}));
    EXPECT_EQ(belowMax, (std::set{0, 1, 2}));
}

TEST(UtilMath, Rounds)
{
    EXPECT_EQ(UtilMath::round(2.5), 3);
    EXPECT_EQ(UtilMath::round(-0.5), -1);
    EXPECT_TRUE(UtilMath::floatEQ(1.0f, 1.00005f));
    EXPECT_FALSE(UtilMath::floatEQ(1.0f, 1.0002f));
    EXPECT_EQ(UtilMath::getDigit(0), 1);
    EXPECT_EQ(UtilMath::getDigit(100), 3);
    EXPECT_EQ(UtilMath::getDigit(-5), 0);
    EXPECT_EQ(UtilMath::hex_to_decimal("1a3", 3), 419);
    EXPECT_EQ(mul(5, 2), 10);
}

TEST(UtilMath, MeasuresAngles)
{
    EXPECT_FLOAT_EQ(UtilMath::getAngleByVec({1, 0}), 360);
    EXPECT_FLOAT_EQ(UtilMath::getAngleByVec({0, -1}), 90);
    EXPECT_FLOAT_EQ(UtilMath::getAngleByVec({0, 1}), 270);
    EXPECT_FLOAT_EQ(UtilMath::getAngleByTwoPoints({}, {-1, 0}), 180);
    EXPECT_FLOAT_EQ(UtilMath::getAngleByTwoPoints({}, {0, -1}), 90);
    // The offset from the centre (1, 1) is (1, 0); a quarter turn makes it (0, 1), hence (1, 2).
    Vec2 turned = UtilMath::coordinateAngleConversion(90, {2, 1}, {1, 1});
    EXPECT_NEAR(turned.distance({1, 2}), 0, 1e-6);
}

TEST(UtilMath, FindsWhatMeets)
{
    EXPECT_TRUE(UtilMath::intersect({0, 0}, {2, 2}, {0, 2}, {2, 0}));
    EXPECT_FALSE(UtilMath::intersect({0, 0}, {1, 1}, {2, 2}, {3, 3}));
    EXPECT_TRUE(UtilMath::intersect({0, 0}, {1, 0}, {1, 0}, {2, 5}));
    const Rect rect{{0, 0}, {10, 10}};
    EXPECT_TRUE(UtilMath::intersectWithRect({5, 5}, {15, 5}, rect));
    // Both ends lie inside, so no edge is crossed, and that counts as no meeting.
    EXPECT_FALSE(UtilMath::intersectWithRect({4, 4}, {6, 6}, rect));
    EXPECT_TRUE(UtilMath::intersectWithRectOrRT({8, 2}, {12, 2}, rect, 2)); // out of the lower right half
    // (8, 8.5) lies above the diagonal from (0, 0) to (10, 10), outside the half that 2 selects.
    EXPECT_FALSE(UtilMath::intersectWithRectOrRT({8, 8.5f}, {8, 12}, rect, 2));
    EXPECT_FALSE(UtilMath::intersectWithRectOrRT({8, 3}, {12, 3}, rect, 1));
}

TEST(UtilMath, FindsTheCentreOfPoints)
{
    EXPECT_EQ(UtilMath::calc(3, 3, {{0, 0}, {2, 0}, {0, 2}}), (Vec2{1, 1}));
    // Three points on one line have no circle through them; the middle between the outer two is
    // taken, not the mean, which would be 5/3.
    EXPECT_EQ(UtilMath::calc(3, 3, {{0, 0}, {1, 1}, {4, 4}}), (Vec2{2, 2}));
    EXPECT_EQ(UtilMath::calc(9, 3, {{0, 3}, {4, 3}}), (Vec2{2, 3}));
    EXPECT_EQ(UtilMath::calc(1, 3, {}), (Vec2{}));
}
