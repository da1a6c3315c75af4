#pragma once

#include "Room.h"

// A room with a code, in which friends gather until its owner, number 1, starts the game.
class FriendsRoom : public Room {
public:
    static constexpr int youHaveLeft = 6; // the status by which a device learns it

    FriendsRoom(World& world, const GameRules& rules, std::string code);

    void join(Player&) override;
    void lineLost(Player&) override;
    // Answers false when it is not the owner who asks, or there is nobody to play with.
    bool startBy(Player&);
    void invite(const Player& host, Player& guest) { invited.emplace_back(&host, &guest); }

private:
    void leaveBeforeStart(Player&) override;
    void writeToWhoIsMissing();

    std::vector<std::pair<const Player*, Player*>> invited; // by whom, and whom
};
