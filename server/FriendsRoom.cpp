#include "FriendsRoom.h"

#include <algorithm>

namespace {
constexpr double longestWait = 300;
}

FriendsRoom::FriendsRoom(World& world, const GameRules& rules, std::string code)
    : Room(world, rules, std::move(code))
{
    patience.start(longestWait, [this] {
        tell(2021, {}, youHaveLeft);
        close();
    });
}

void FriendsRoom::join(Player& newcomer)
{
    Room::join(newcomer);
    Record described = describe(*seatOf(newcomer));
    for (const Seat& seat : seats) {
        newcomer.push(2001, describe(seat));
        if (seat.player != &newcomer)
            seat.player->push(2001, described);
    }
}

void FriendsRoom::leaveBeforeStart(Player& player)
{
    unseat(player);
    if (isOver())
        return;
    if (!seatNumber(1))
        std::ranges::min_element(seats, {}, &Seat::number)->number = 1;
    tell(2021, Record().set("value", describeAll()));
}

void FriendsRoom::lineLost(Player& player)
{
    if (!hasStarted())
        leaveBeforeStart(player);
    else
        Room::lineLost(player);
}

bool FriendsRoom::startBy(Player& player)
{
    if (hasStarted() || seats.size() < 2 || seatOf(player)->number != 1)
        return false;
    std::ranges::sort(seats, {}, &Seat::number);
    for (size_t i = 0; i < seats.size(); ++i)
        seats[i].number = seats.size() == 2 && i == 1 ? 3 : static_cast<int>(i) + 1;
    start();
    tell(2022, Record().set("value", describeAll()));
    return true;
}
