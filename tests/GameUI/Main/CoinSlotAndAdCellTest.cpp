#include "PeerTest.h"
#include "Service/Game/Screens.h"
#include "base/Clock.h"

// The next free spin, on a laptop that is closed, and a clock that somebody sets.
TEST_F(PeerTest, ACountdownGoesOnWhileTheDeviceSleeps)
{
    constexpr int hour = 60 * 60;
    std::int64_t ahead = 0; // seconds
    clock::setSource([&ahead, begin = clock::now()] {
        return begin + (std::int64_t(Stage::get().time()) + ahead) * 1000;
    });
    receive(1000);
    reply(R"({"id":"me","level":5,"loginReward":1,"lottReward":1,"videoReward":5,"lottRewardTime":)"
        + std::to_string(clock::now() / 1000) + "}");
    screens::home();
    const auto left = [this] { return find<Label>("refreshTimeCountdownLabel")->text().substr(0, 5); };
    wait(5);
    EXPECT_EQ(left(), "02:59");
    ahead += 2 * hour;
    wait(2);
    EXPECT_EQ(left(), "00:59");
    ahead -= 2 * hour;
    wait(60);
    EXPECT_EQ(left(), "00:58") << "nobody waits longer than before";
    ahead += 4 * hour;
    wait(2);
    EXPECT_EQ(receive(1000), 1000) << "it asks whether there is a spin";
}
