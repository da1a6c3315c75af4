/*
 * Looks up coins and points by place in short lists, where a place outside the list earns 0.
 */
#include "Service/Game/Rules/Prizes.h"

#include <array>
#include <vector>

namespace rules {

using Prizes = std::vector<int>; // from place 1

static int prizeOf(const Prizes& prizes, int place)
{
    return place >= 1 && place <= int(prizes.size()) ? prizes[std::size_t(place - 1)] : 0;
}

int stakePrize(int add, int seats, int place)
{
    // With 4 seats an `add` of 300 counts as 400 paid in: the fee is 20, place 1 gets 280 and
    // place 2 gets 100 - 10 = 90.
    const int paidIn = seats == 4 ? add / 3 * 4 : add;
    const int fee = int(float(paidIn) * 0.05f);
    return prizeOf({add - fee, add / 3 - fee / 2}, place);
}

int friendsRoomPoints(int players, int place)
{
    // The index is the number of players, so 0 and 1 hold empty lists and pay nothing.
    static const std::array<Prizes, 5> points{
        Prizes{}, {}, {1000, 500}, {1500, 1000, 500}, {2000, 1500, 1000, 500}};
    return players >= 0 && players < int(points.size()) ? prizeOf(points[std::size_t(players)], place) : 0;
}

int placePoints(int players, int place)
{
    static const std::array<Prizes, 7> points{
        Prizes{}, {}, {60}, {60, 20}, {100, 60, 20}, {100, 80, 60, 20}, {100, 80, 60, 40, 20}};
    return players >= 0 && players < int(points.size()) ? prizeOf(points[std::size_t(players)], place) : 0;
}

} // namespace rules
