// Whoever is home has won, whatever becomes of players and lines before a device has told of that walk.
#include "Hall.h"

#include <gtest/gtest.h>

namespace {

constexpr int ludo = 1, snakes = 2, quickRules = 2;

// A match in which somebody has just come home: the pawn still walks on every screen.
class LastWalk {
public:
    explicit LastWalk(int game, int friends = 0)
    {
        constexpr int stakeOfTwo = 1, withFriends = 4;
        for (int i = 0; i < std::max(friends, 2); ++i) {
            Device& device = people.emplace_back("device" + std::to_string(i));
            hall.connect(device);
            device.send = [this, &device, line = device.send](std::string frame) {
                if (home || !seatAtHome())
                    line(std::move(frame));
                else
                    reports.emplace_back(&device, std::move(frame));
            };
            if (friends)
                device.enter(game, withFriends, friends, "4711", quickRules);
            else
                device.enter(game, 3, stakeOfTwo, "", quickRules);
        }
        hall.run(1);
        for (Device& device : people)
            device.ask(2002);
        while (!seatAtHome())
            hall.run(0.2);
        home = seatAtHome();
    }

    Device& winner() { return *std::ranges::find(people, home, &Device::number); }
    Device& loser() { return people[people[0].number == home ? 1 : 0]; }

    // Too late: what is booked already must not count twice.
    void report()
    {
        hall.run(0);
        for (const auto& [device, frame] : reports)
            device->send(frame);
        hall.run(1);
    }

    Hall hall;

private:
    int seatAtHome() const
    {
        for (const Device& device : people)
            for (int seat = 1; device.board && seat <= Board::seats; ++seat)
                if (device.board->finished(seat))
                    return seat;
        return 0;
    }

    std::deque<Device> people;
    std::vector<std::pair<Device*, std::string>> reports; // of the last walk
    int home = 0; // whose pawn it is
};

} // namespace

TEST(LastWalk, BringsTheVictoryHoweverItEnds)
{
    struct End {
        const char* name;
        int game;
        std::function<void(LastWalk&)> happen;
    };
    const auto loseLine = [](LastWalk& match, Device& device) { match.hall.disconnect(device); };
    const End ends[] = {
        {"the winner goes home", ludo, [](LastWalk& match) { match.winner().ask(3002); }},
        {"his line breaks, then he goes home", ludo,
            [&](LastWalk& match) {
                loseLine(match, match.winner());
                match.hall.connect(match.winner());
                match.winner().ask(3002);
            }},
        {"he stays away for too long", ludo,
            [&](LastWalk& match) {
                match.hall.server().world.absence = 0;
                loseLine(match, match.winner());
                match.hall.run(11); // nobody tells of the walk, and the server waits for that a little longer
            }},
        {"his line breaks", snakes, [&](LastWalk& match) { loseLine(match, match.winner()); }},
        {"the loser's line breaks", snakes, [&](LastWalk& match) { loseLine(match, match.loser()); }},
        {"the server ends", ludo, [](LastWalk& match) { match.hall.server().rooms.callOff(); }},
    };
    for (const auto& [name, game, happen] : ends) {
        SCOPED_TRACE(name);
        LastWalk match(game);
        happen(match);
        match.report();
        EXPECT_EQ(match.hall.coins(match.winner()), 900 + 190);
        EXPECT_EQ(match.hall.coins(match.loser()), 900);
    }
}

// Each screen shows the points for as many as were there when the pawn set off.
TEST(LastWalk, BringsAsMuchAsItsScreenShows)
{
    LastWalk match(ludo, 3);
    match.loser().ask(3002);
    match.report();
    EXPECT_EQ(match.hall.coins(match.winner()), 1000 + 1500);
}
