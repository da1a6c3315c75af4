/*
 * Answers from plain values who holds which place, and whether the last finisher has settled the
 * game.
 */
#include "Service/Game/Standings.h"

#include <algorithm>

int Standings::placeOf(int player) const
{
    const auto found = std::ranges::find(places, player, [](const auto& place) { return place.second; });
    return found == places.end() ? 0 : found->first;
}

int Standings::playerAt(int place) const
{
    const auto found = places.find(place);
    return found == places.end() ? 0 : found->second;
}

// Players count from 1, so the index is one less; the arrays have room for 1 to 6.
void Standings::addPoints(int player, int more)
{
    points[std::size_t(player - 1)] += more;
    totals[std::size_t(player - 1)] += more;
}

// Two have begun it, or two are left before anybody has a place.
bool Standings::isForTwo() const { return begun == 2 || (finished < 2 && playing + int(gone.size()) < 3); }

// Expects that somebody has finished. On one device four Ludo players need three finishers, or two
// in a team game; in a friends' room of four the second finisher does not decide yet, the third
// does.
bool Standings::isDecided() const
{
    const bool isOnline = mode == OnlineMatch || mode == FriendsRoom;
    if (isForTwo() || (!isOnline && type != Ludo))
        return true;
    if (!isOnline)
        return finished >= playing - 1 || (isTeamGame && finished == 2);
    if (finished == 1)
        return playing <= 2;
    return finished > 2 || mode == OnlineMatch || playing <= 3;
}

std::map<int, int> Standings::placesOfAll(const rules::Position& position) const
{
    Standings all = *this;
    // With 3 in first place, 1 and 2 active and 4 gone, they get places 2, 3 and 4; whoever has a
    // place is passed over.
    const auto add = [&all](int player) {
        if (!all.placeOf(player))
            all.places[all.places.empty() ? 1 : all.places.rbegin()->first + 1] = player;
    };
    for (int number = 1; number <= int(position.players.size()); ++number)
        if (position.player(number).isActive)
            add(number);
    std::ranges::for_each(gone, add);
    return all.places;
}
