#include "QuickRoom.h"

#include <algorithm>

static constexpr double longestSearch = 60; // for friends; each device gives up sooner

QuickRoom::~QuickRoom()
{
    for (auto* robot : robots) {
        robot->isSeated = false;
        robot->player.room = nullptr;
    }
}

void QuickRoom::join(Player& player)
{
    Room::join(player);
    if (!isOpen())
        assemble();
    else if (rules.withFriends)
        patience.start(longestSearch, [this] {
            tell(2004);
            close();
        });
    else
        patience.start(world.patience, [this] { fillUp(); });
}

void QuickRoom::fillUp()
{
    if (std::ranges::none_of(seats, &Seat::present))
        return close();
    while (isOpen())
        Room::join(robots.emplace_back(&world.robots.seat(world.luck))->player);
    assemble();
}

// Only now, and once: the search screen counts who comes and takes nobody back.
void QuickRoom::assemble()
{
    std::ranges::shuffle(seats, world.luck);
    for (size_t i = 0; i < seats.size(); ++i)
        seats[i].number = seats.size() == 2 && i == 1 ? 3 : static_cast<int>(i) + 1; // two sit face to face
    start();
    for (const Seat& member : seats)
        introduce(member);
}
