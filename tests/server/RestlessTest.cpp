// Players who join, leave, vanish and return in every phase of a game. --gtest_random_seed=N tries others.
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

class Restless : public testing::Test {
protected:
    Restless()
    {
        for (const char* name : {"ada", "ben", "cleo", "dan"}) {
            devices.push_back(std::make_unique<Device>(name));
            hall.connect(*devices.back());
            hall.server().findPlayer(devices.back()->accountId)->account->gold = 1000000;
        }
    }

    int pick(int least, int most) { return std::uniform_int_distribution(least, most)(luck); }

    void doSomething(Device& device)
    {
        constexpr int quick2 = 1, quick4 = 10;
        const auto ask = [&device](int command) { return [&device, command] { device.ask(command); }; };
        const std::function<void()> choices[] = {
            [&] { device.findMatch(pick(1, 2), pick(0, 1) ? quick2 : quick4); },
            [&] { device.enter(pick(1, 2), 4, quick2, pick(0, 1) ? "-1" : code); }, ask(2002), ask(2002),
            ask(2021), ask(2022), ask(3002), [&] { device.reacts = !device.reacts; },
            [&] { device.ask(2018, Record().set("autoStates", pick(0, 1))); }, [&] { vanish(device); }};
        if (!away.contains(&device))
            return choices[pick(0, std::size(choices) - 1)]();
        away.erase(&device);
        hall.connect(device, pick(0, 1));
        device.ask(pick(0, 1) ? 2019 : 2026, Record().set("type", 1));
    }

    void vanish(Device& device)
    {
        hall.disconnect(device);
        away.insert(&device);
    }

    std::mt19937 luck{static_cast<unsigned>(testing::UnitTest::GetInstance()->random_seed())};
    Hall hall;
    std::vector<std::unique_ptr<Device>> devices;
    std::set<Device*> away;
    std::string code = "-1"; // of the last room
};

TEST_F(Restless, LeaveAnEmptyHallBehind)
{
    for (int i = 0; i < 1000; ++i) {
        Device& device = *devices[pick(0, 3)];
        doSomething(device);
        hall.run(pick(0, 3) ? pick(1, 30) / 10.0 : pick(3, 60));
        if (device.count(2000) && device.last(2000).code == 1)
            code = device.last(2000).data().text("roomCode");
    }
    for (const auto& device : devices)
        if (!away.contains(device.get()))
            vanish(*device);
    hall.run(700);
    for (const GameType type : {GameType::Ludo, GameType::Snakes})
        for (const bool withFriends : {false, true})
            EXPECT_EQ(hall.server().rooms.countPlayers(type, withFriends), 0);

    Device& ada = *devices[0];
    hall.connect(ada);
    const int starts = ada.count(2003);
    ada.findMatch(1, 1);
    hall.run(7);
    ada.ask(2002);
    EXPECT_TRUE(hall.runUntil(ada, 2003, starts + 1, 60)) << "nobody can play any more";
}

} // namespace
