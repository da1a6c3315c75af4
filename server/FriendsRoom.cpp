#include "FriendsRoom.h"

#include <algorithm>

namespace {
constexpr double longestWait = 310; // each device leaves by itself after 300 seconds
}

FriendsRoom::FriendsRoom(World& world, const GameRules& rules, std::string code)
    : Room(world, rules, std::move(code))
{
}

void FriendsRoom::join(Player& newcomer)
{
    Room::join(newcomer);
    patience.start(longestWait, [this] {
        tell(2021, {}, youHaveLeft);
        writeToWhoIsMissing();
        close();
    });
    for (const Seat& seat : seats)
        if (seat.player != &newcomer)
            newcomer.push(2001, describe(seat, newcomer));
    introduce(*seatOf(newcomer));
}

void FriendsRoom::leaveBeforeStart(Player& player)
{
    unseat(player);
    if (isOver())
        return writeToWhoIsMissing();
    if (!seatNumber(1))
        std::ranges::min_element(seats, {}, &Seat::number)->number = 1;
    tellMembers(2021);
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
    tellMembers(2022);
    writeToWhoIsMissing();
    return true;
}

void FriendsRoom::writeToWhoIsMissing()
{
    for (auto [host, guest] : invited)
        if (!seatOf(*guest)) {
            guest->account->mails.missChallenge(host->account->id);
            guest->pushAccount();
        }
    invited.clear();
}
