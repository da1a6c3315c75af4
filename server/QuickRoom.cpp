#include "QuickRoom.h"

#include <algorithm>

static constexpr double longestSearch = 60; // each device gives up sooner

void QuickRoom::join(Player& player)
{
    Room::join(player);
    if (!isOpen())
        assemble();
    else if (rules.withFriends)
        patience.start(longestSearch, [this] {
            tell(messages::nobodyCame);
            close();
        });
    else
        waitForOthers();
}

void QuickRoom::waitForOthers()
{
    patience.start(world.patience, [this] { fillUp(); });
}

void QuickRoom::fillUp()
{
    const auto isGone = [now = world.timers.now()](const Seat& seat) {
        return seat.isAway() && now - seat.awaySince > longestSearch;
    };
    if (std::ranges::all_of(seats, isGone))
        return close();
    if (std::ranges::none_of(seats, &Seat::present))
        return waitForOthers(); // a lost line may be back in a moment
    while (isOpen())
        Room::join(hireRobot());
    assemble();
}

// Only now, and once: the search screen counts who comes and takes nobody back.
void QuickRoom::assemble()
{
    std::ranges::shuffle(seats, world.luck);
    for (size_t i = 0; i < seats.size(); ++i)
        seats[i].number = seats.size() == 2 && i == 1 ? 3 : int(i) + 1; // two sit face to face
    start();
    for (const Seat& member : seats)
        introduce(member);
}
