#pragma once

#include "Data/GameTypes.h"
#include "Service/Game/Rules/Position.h"

#include <array>
#include <map>
#include <vector>

// Places and points of a game, as plain values. Players are known by their numbers.
struct Standings {
    EM_GAME_TYPE type = Ludo;
    EM_GAME_MODE mode = AgainstComputer;
    bool isTeamGame = false;
    int begun = 1; // players at the start
    int playing = 1; // those who are still there, finished or not
    std::vector<int> gone{}; // out of an online match, in the order in which they went

    int finished = 0; // players with a place of their own
    std::map<int, int> places{}; // players by place
    std::map<int, int> prizes{}; // by place, as they were when it was taken: who leaves later changes none
    std::array<int, 6> points{}; // on one device, by player
    std::array<int, 6> totals{}; // of the series

    void finish(int player) { places[++finished] = player; }
    int placeOf(int player) const; // 0 without one
    int playerAt(int place) const; // 0 for nobody
    void addPoints(int player, int more);

    bool isForTwo() const; // a duel, whose winner and loser are all there is to tell
    bool isDecided() const; // by the last one who has finished
    // Behind those who have finished come those who still play, then those who went, in that order.
    std::map<int, int> placesOfAll(const rules::Position&) const;
};
