/*
 * Fixes prizes and points by example, edges included: the third of four wins no stake, the last of
 * six no points, and seven players bring none.
 */
#include "Service/Game/Rules/Prizes.h"

#include <gtest/gtest.h>

using namespace rules;

TEST(Prizes, WhatAPlaceBrings)
{
    EXPECT_EQ(stakePrize(1000, 4, 1), 934);
    EXPECT_EQ(stakePrize(1000, 4, 2), 300);
    EXPECT_EQ(stakePrize(1000, 2, 1), 950);
    EXPECT_EQ(stakePrize(1000, 4, 3), 0);
    EXPECT_EQ(friendsRoomPoints(3, 2), 1000);
    EXPECT_EQ(friendsRoomPoints(1, 1), 0);
    EXPECT_EQ(placePoints(6, 5), 20);
    EXPECT_EQ(placePoints(6, 6), 0);
    EXPECT_EQ(placePoints(7, 1), 0);
}
