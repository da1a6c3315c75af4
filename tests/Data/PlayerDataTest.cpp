/*
 * Checks what a PlayerData holds and serializes after construction, and how its dice favour a
 * wanted face after misses.
 */
#include "Data/PlayerData.h"
#include "base/Random.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace testing;

TEST(PlayerData, TellsTheServerOnlyOfItsFields)
{
    PlayerData seat(3, "A", "AvatarHead_0.png", -1, 2, 3, 4);
    EXPECT_EQ(seat.getPlayerNum(), 0);
    EXPECT_EQ(seat.getTrimsId(), 10001);
    EXPECT_EQ(seat.getBackgroundIndex(), 2);
    EXPECT_EQ(seat.getTimeOutLeftCount(), 4);
    EXPECT_THAT(seat.serialize(), AllOf(HasSubstr(R"("_endThrowNum":0)"), Not(HasSubstr("allIndex"))));
}

TEST(PlayerData, GivesTheWantedFaceMoreOftenAfterEveryMiss)
{
    engine::random::seed(1);
    auto seat = PlayerData::createInstance();
    for (int wanted : {1, 6})
        for (int misses = 0; misses <= 9; ++misses) {
            std::array<int, 7> thrown{};
            constexpr int throws = 20'000;
            for (int i = 0; i < throws; ++i) {
                // Each throw changes the count of misses, so it is set back to measure one chance
                // at a time.
                seat->setGoFalseNum(misses);
                const int face = seat->getRandomPoint(wanted);
                ++thrown.at(std::size_t(face));
                ASSERT_EQ(seat->getGoFalseNum(), face == wanted ? 0 : misses + 1);
            }
            EXPECT_EQ(thrown[0], 0);
            // The chance goes from 0.25 without a miss to 0.25 + 9/12 = 1 after nine. With 20,000
            // throws the deviation is at most about 0.0035, so 0.02 leaves ample room.
            EXPECT_NEAR(thrown[std::size_t(wanted)] / double(throws), 0.25 + misses / 12.0, 0.02);
        }
}
