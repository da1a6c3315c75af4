#pragma once

#include "Fields.h"
#include "Record.h"

#include <map>
#include <string>

enum class GameType { Ludo = 1, Snakes = 2 };

// How a player's games went, under the names that the profile card asks for.
class Statistics {
public:
    struct Game {
        GameType type = GameType::Ludo;
        bool quick = false;
        int players = 2;
    };

    void countComputer(const Game&, bool won);
    void countOnline(const Game&, bool won);
    void countOffline(const Game&); // on one device
    void countFriends(const Game&);

    // Against the computer or online, by all rules.
    int wins(GameType, bool online) const;

    void write(Record&) const;
    void read(const Fields&);

private:
    void count(const std::string& kind, const std::string& streak, const Game&, bool won);

    std::map<std::string, int> counters;
};
