#include "PeerTest.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/Screens.h"
#include "base/Clock.h"

static constexpr int hour = 60 * 60;

static std::string spunAt(std::int64_t time)
{
    return R"({"id":"me","level":5,"loginReward":1,"lottReward":1,"videoReward":5,"lottRewardTime":)"
        + std::to_string(time) + "}";
}

// The next free spin, on a laptop that is closed, and a clock that somebody sets.
TEST_F(PeerTest, ACountdownGoesOnWhileTheDeviceSleeps)
{
    std::int64_t ahead = 0; // seconds
    clock::setSource([&ahead, begin = clock::now()] {
        return begin + (std::int64_t(Stage::get().time()) + ahead) * 1000;
    });
    const std::string account = spunAt(clock::now() / 1000);
    receive(1000);
    reply(account);
    screens::home();
    const auto left = [this] { return find<Label>("refreshTimeCountdownLabel")->text().substr(0, 5); };
    wait(5);
    receive(1000); // the home screen's own question
    reply(account);
    wait(1);
    EXPECT_EQ(left(), "02:59");
    ahead += 2 * hour;
    wait(2);
    EXPECT_EQ(left(), "00:59");
    ahead -= 2 * hour;
    wait(60);
    EXPECT_EQ(left(), "00:58") << "nobody waits longer than before";
    ahead += 4 * hour;
    wait(2);
    receive(1000); // whether there is a spin
}

TEST_F(PeerTest, ACountdownAsksOnceWhenTheServerSaysThatItIsTooEarly)
{
    const std::string account = spunAt(clock::now() / 1000 - 3 * hour + 5);
    receive(1000);
    reply(account);
    screens::home();
    for (const float seconds : {1.0f, 3.5f}) { // the home screen's own question, and that of the countdown
        wait(seconds);
        receive(1000);
        reply(account);
    }
    wait(0.1f);
    AccountRequests::sendStatisticsUI("", 1);
    for (int command = 0; command != 1039;) {
        command = receive();
        EXPECT_NE(command, 1000);
    }
}

// A device's clock is seldom the server's. Each countdown lasts as long as it should, and ends with one
// question.
TEST_F(PeerTest, ACountdownRunsWhateverTheDevicesClockSays)
{
    std::int64_t passed = 0; // seconds
    clock::setSource([&passed, begin = clock::now()] {
        return begin + (std::int64_t(Stage::get().time()) + passed) * 1000;
    });
    receive(1000);
    reply(spunAt(0));
    screens::home();
    wait(2);
    receive(1000); // the home screen's own question
    for (const int lag : {0, 2, 5, 60, 24 * hour}) {
        SCOPED_TRACE(lag);
        const std::string account = spunAt(clock::now() / 1000 + lag);
        reply(account);
        wait(1.5f);
        EXPECT_EQ(find<Label>("refreshTimeCountdownLabel")->text().substr(0, 7), "02:59:5");
        passed += 3 * hour - 10;
        screens::home(); // another one, which goes on
        wait(2);
        receive(1000);
        reply(account);
        wait(1);
        EXPECT_EQ(find<Label>("refreshTimeCountdownLabel")->text().substr(0, 7), "00:00:0");
        wait(10);
        receive(1000);
        reply(account); // too early
        wait(3);
        AccountRequests::sendStatisticsUI("", 1);
        for (int command = 0; command != 1039;) {
            command = receive();
            EXPECT_NE(command, 1000);
        }
        AccountRequests::sendUserInfoData(false);
        receive(1000);
    }
}
