/*
 * Keeps rooms in three lists: quick ones matched by their rules, drawn ones under a code that the
 * caller brings, and friends' rooms under a code made here. The searches hand out plain references
 * and pointers to rooms that the lists own, so none may be used once removeFinished() has dropped
 * its room. Growing a list leaves them valid, because that moves the unique_ptr and not the room.
 */
#include "Rooms.h"

#include <algorithm>

QuickRoom& Rooms::findQuick(const GameRules& rules)
{
    for (auto& room : quickRooms)
        if (room->isOpen() && room->rules.type == rules.type && room->rules.flyType == rules.flyType
            && room->rules.stake.id == rules.stake.id)
            return *room;
    return *quickRooms.emplace_back(std::make_unique<QuickRoom>(world, rules, newCode()));
}

FriendsRoom& Rooms::create(const GameRules& rules)
{
    return *friendsRooms.emplace_back(std::make_unique<FriendsRoom>(world, rules, newCode()));
}

FriendsRoom* Rooms::find(const std::string& code)
{
    auto room = std::ranges::find_if(friendsRooms, [&](const auto& room) { return room->code == code; });
    return room == friendsRooms.end() ? nullptr : room->get();
}

QuickRoom* Rooms::findDrawn(const GameRules& rules, const std::string& code)
{
    auto room = std::ranges::find_if(drawnRooms, [&](const auto& room) { return room->code == code; });
    if (room == drawnRooms.end())
        return drawnRooms.emplace_back(std::make_unique<QuickRoom>(world, rules, code)).get();
    // A room under this code that has closed, or that plays another game, gives null: no second
    // one opens beside it until removeFinished() has dropped it.
    return (*room)->isOpen() && (*room)->rules.sameGame(rules) ? room->get() : nullptr;
}

std::string Rooms::newCode()
{
    std::string code;
    // Draws again while a friends' room has the code. From 5000 such rooms on the first draw
    // stands, so the loop ends even when free numbers grow scarce.
    do
        code = std::to_string(world.pick(1000, 9999));
    while (friendsRooms.size() < 5000 && find(code));
    return code;
}

void Rooms::removeFinished()
{
    for (auto* rooms : {&quickRooms, &drawnRooms})
        std::erase_if(*rooms, [](const auto& room) { return room->isOver(); });
    std::erase_if(friendsRooms, [](const auto& room) { return room->isOver(); });
}

void Rooms::callOff()
{
    const auto callOff = [](auto& rooms) {
        for (auto& room : rooms)
            if (room->hasStarted() && !room->isOver())
                room->callOff();
    };
    callOff(quickRooms);
    callOff(drawnRooms);
    callOff(friendsRooms);
}

int Rooms::countPlayers(GameType type, bool withFriends) const
{
    size_t players = 0;
    auto count = [&](const auto& rooms) {
        for (const auto& room : rooms)
            players += room->rules.type == type ? room->seats.size() : 0;
    };
    withFriends ? count(friendsRooms) : count(quickRooms);
    if (withFriends)
        count(drawnRooms);
    return int(players);
}
