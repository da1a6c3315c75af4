#pragma once

#include "Room.h"

// A room with a code, in which friends gather until its owner, number 1, starts the game.
class FriendsRoom : public Room {
public:
    static constexpr int youHaveLeft = 6; // the status by which a device learns it
    static constexpr int longestWait = 310; // seconds; each device leaves by itself after 300

    FriendsRoom(World& world, const GameRules& rules, std::string code);

    void join(Player&) override;
    void lineLost(Player&) override;
    // As soon as whoever came last has had the time to read the stake. Answers false when it is not the owner
    // who asks, or there is nobody to play with.
    bool startBy(Player&);
    void invite(const Player& host, Player& guest) { invited.emplace_back(&host, &guest); }

private:
    void leaveBeforeStart(Player&) override;
    void startWhenRead();
    void writeToWhoIsMissing();

    Timer beginning{world.timers};
    double lastCame = 0;
    std::vector<std::pair<const Player*, Player*>> invited; // by whom, and whom
};
