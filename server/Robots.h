#pragma once

#include "Player.h"
#include "Tables.h"

#include <list>
#include <random>

// The server's own players. They fill quick matches, and stand in the rankings so that everybody finds
// somebody to overtake.
class Robots {
public:
    struct Robot {
        Account account;
        Player player;
        bool isSeated = false;
    };

    explicit Robots(const Tables&);
    Robots(const Robots&) = delete;
    Robots& operator=(const Robots&) = delete;

    Robot& seat(int level, std::mt19937& luck); // one who plays nowhere, as good as that or nearly
    const Account* find(const std::string& id) const;
    const std::list<Robot>& all() const { return robots; }

private:
    Robot& add();

    const Tables& tables;
    std::mt19937 luck{1}; // the same robots at each start
    std::list<Robot> robots;
};
