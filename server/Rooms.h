#pragma once

#include "FriendsRoom.h"
#include "QuickRoom.h"

#include <memory>
#include <vector>

// All rooms, wherever the players are connected.
class Rooms {
public:
    explicit Rooms(World& world)
        : world(world)
    {
    }

    // One that still waits for players of the same game, or a new one.
    QuickRoom& findQuick(const GameRules&);
    FriendsRoom& create(const GameRules&);
    FriendsRoom* find(const std::string& code);
    // The room under a code that a device has drawn: the first to come opens it. None when others play there.
    QuickRoom* findDrawn(const GameRules&, const std::string& code);
    void removeFinished();
    // Every match under way: whoever plays there keeps his stake.
    void callOff();
    int countPlayers(GameType, bool withFriends) const;

private:
    std::string newCode();

    World& world;
    std::vector<std::unique_ptr<QuickRoom>> quickRooms, drawnRooms;
    std::vector<std::unique_ptr<FriendsRoom>> friendsRooms;
};
