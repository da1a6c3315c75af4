// Players who join, leave, vanish and return in every phase of a game. --gtest_random_seed=N tries others.
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

constexpr int ludo = 1, snakes = 2, withFriends = 4, leave = 3002;

// Drives four devices with random steps from one seeded source, so that a run can be repeated from
// its seed. `play` lets a random device act and then lets a random time pass; the tests look at
// what is left in the hall or at the sum of all coins.
class Restless : public testing::Test {
protected:
    Restless()
    {
        for (const char* name : {"ada", "ben", "cleo", "dan"})
            join(name);
    }

    void join(const char* account)
    {
        hall.connect(*devices.emplace_back(std::make_unique<Device>(account)));
        Account& player = *hall.server().findPlayer(devices.back()->accountId)->account;
        player.gold = 1000000;
        player.isWorthKeeping = true; // else it is forgotten when the line goes before it has done anything
    }

    // Both ends are included.
    int pick(int least, int most) { return std::uniform_int_distribution(least, most)(luck); }

    void doSomething(Device& device)
    {
        constexpr int stakes[] = {1, 10, 19}; // for two, four and three players
        // The inner function keeps copies of command and data, as it is called after this one has
        // returned.
        const auto ask = [&device](int command, const Record& data = {}) {
            return [&device, command, data] { device.ask(command, data); };
        };
        // Twelve choices with equal chances; 2002 stands there twice and so comes twice as often.
        // The draws inside the list are made anew on each call, even for a device that is away.
        const std::function<void()> choices[] = {
            [&] { device.findMatch(pick(ludo, snakes), stakes[pick(0, 2)]); },
            [&] { device.enter(friendsGame, withFriends, stakes[pick(0, 2)], pick(0, 1) ? "-1" : code); },
            ask(2002), ask(2002), ask(2021), ask(2022), ask(2025), ask(leave),
            ask(2018, Record().set("autoStates", pick(0, 1))), [&] { device.reacts = !device.reacts; },
            [&] { askForTheMatch(device); }, [&] { vanish(device); }};
        if (!away.contains(&device))
            return choices[pick(0, std::size(choices) - 1)]();
        comeBack(device);
        askForTheMatch(device);
    }

    void askForTheMatch(Device& device)
    {
        // Without a board it asks 2026; with one, either of the two.
        const bool showsOne = device.board && pick(0, 1);
        device.ask(showsOne ? 2019 : 2026, Record().set("type", 1));
    }

    void vanish(Device& device)
    {
        hall.disconnect(device);
        away.insert(&device);
    }

    void comeBack(Device& device)
    {
        away.erase(&device);
        hall.connect(device, pick(0, 1));
    }

    void play(int steps)
    {
        for (int i = 0; i < steps; ++i) {
            Device& device = *devices[pick(0, static_cast<int>(devices.size()) - 1)];
            doSomething(device);
            // In three of four cases 0.1 to 3 s pass, else 3 to 60 s, long enough for waiting
            // times to run out.
            hall.run(pick(0, 3) ? pick(1, 30) / 10.0 : pick(3, 60));
            // The code of a room that was really opened is kept, so that others can come into it
            // later.
            if (device.count(2000) && device.last(2000).code == 1)
                code = device.last(2000).data().text("roomCode");
            friendsGame = pick(firstFriendsGame, snakes);
        }
    }

    // Those who are away come back first, since a device without a line could not ask to leave.
    // What was heard is dropped, or it would grow from round to round.
    void everybodyLeaves()
    {
        for (const auto& device : devices) {
            if (away.contains(device.get()))
                comeBack(*device);
            device->ask(leave);
            hall.run(pick(0, 20) / 10.0);
            device->heard.clear();
        }
    }

    // Robots play with the coins of the house.
    void fillTheHouse()
    {
        std::vector<Robots::Robot*> robots;
        // All robots are seated before the first is freed; freed at once, the same one could be
        // handed out again and others left without their coins.
        for (std::size_t i = 0; i < hall.server().world.robots.all().size(); ++i)
            robots.push_back(&hall.server().world.robots.seat(1, luck));
        for (auto* robot : robots) {
            robot->account.gold = 1000000;
            robot->isSeated = false;
        }
    }

    int64_t allCoins()
    {
        // Kept by account, so that one who plays on two devices is counted once.
        std::map<std::string, int64_t> coins;
        for (const auto& device : devices)
            coins[device->accountId] = hall.coins(*device);
        for (const auto& robot : hall.server().world.robots.all())
            coins[robot.account.id] = robot.account.gold;
        int64_t sum = 0;
        for (const auto& [account, gold] : coins)
            sum += gold;
        return sum;
    }

    // Stands before `luck`, which is made from it: members are set up in the order in which they
    // are declared.
    const int seed = testing::UnitTest::GetInstance()->random_seed();
    std::mt19937 luck{static_cast<unsigned>(seed)};
    Hall hall;
    std::vector<std::unique_ptr<Device>> devices;
    // Plain pointers into `devices`. They stay good when that list grows, because each device lies
    // on the heap and none is removed.
    std::set<Device*> away;
    std::string code = "-1"; // of the last room
    int firstFriendsGame = ludo, friendsGame = ludo;
};

TEST_F(Restless, LeaveAnEmptyHallBehind)
{
    SCOPED_TRACE(seed);
    play(1000);
    EXPECT_EQ(hall.server().world.refusedReports, 0) << "a device has shown another board than the server's";
    for (const auto& device : devices)
        if (!away.contains(device.get()))
            vanish(*device);
    // Time enough for the games without players to come to their end, so that nobody may be
    // counted in a room afterwards.
    hall.run(700);
    for (const GameType type : {GameType::Ludo, GameType::Snakes})
        for (const bool areFriends : {false, true})
            EXPECT_EQ(hall.server().rooms.countPlayers(type, areFriends), 0);

    Device& ada = *devices[0];
    hall.connect(ada);
    // Earlier games have been heard too, so one more start than before is waited for.
    const int starts = ada.count(2003);
    ada.findMatch(ludo, 1);
    hall.run(7);
    ada.ask(2002);
    EXPECT_TRUE(hall.runUntil(ada, 2003, starts + 1, 60)) << "nobody can play any more";
}

// One player may have all these accounts: no match brings them more than was paid for it.
TEST_F(Restless, MakeNoCoinsOutOfNothing)
{
    SCOPED_TRACE(seed);
    join("dan"); // on a second device
    fillTheHouse();
    firstFriendsGame = friendsGame = snakes; // Ludo among friends brings presents
    for (int round = 0; round < 300; ++round) {
        // Taken while nobody plays, as is the sum after the round, so no stake is under way in
        // either. The sum may shrink, but it must not grow.
        const int64_t before = allCoins();
        play(pick(4, 30));
        everybodyLeaves();
        ASSERT_LE(allCoins(), before) << "in round " << round;
    }
}

} // namespace
