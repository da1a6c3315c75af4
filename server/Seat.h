#pragma once

#include "Player.h"
#include "Tables.h"

// What is played, and for how much.
struct GameRules {
    GameType type = GameType::Ludo;
    bool withFriends = false;
    int flyType = 1; // 2: quick rules
    int drawnFor = 0; // players of a friends' room whose code a device has drawn, which has no lobby
    Stake stake;

    bool quick() const { return flyType == 2; }
    // Ludo among friends costs nothing.
    bool forStake() const { return !withFriends || (type == GameType::Snakes && !drawnFor); }
    int seatCount() const
    {
        if (!withFriends)
            return stake.playerCount;
        return drawnFor ? drawnFor : type == GameType::Ludo ? 4 : 2;
    }
    bool sameGame(const GameRules& other) const
    {
        return type == other.type && flyType == other.flyType && seatCount() == other.seatCount();
    }
    int64_t price() const { return forStake() ? stake.cost : 0; }
    // What a place brings, with so many players still there.
    int64_t prize(int place, int playersLeft) const;
};

// One player's place at the table.
struct Seat {
    Player* player = nullptr;
    int number = 0; // 1 to 4
    bool ready = false; // its device has come to the table
    bool watches = false; // its device is there, and hears of all that happens
    int64_t owed = 0; // of the stake, due with the first turn. While somebody owes it, nobody throws for him
    bool left = false;
    bool autoPlay = false; // the server plays until the player is back
    double awaySince = 0;
    int chancesLeft = 3; // how often it may be late in Snakes & Ladders
    int sixesInARow = 0;
    int misses = 0; // of the face that brings a pawn out, when the server throws
    int place = 0; // 1 for the winner, 0 while it plays
    int64_t prize = 0; // for that place

    bool playing() const { return !left && place == 0; }
    bool playedByServer() const { return player->robot || autoPlay; }
    bool present() const { return !left && player->client; }
    bool isAway() const { return playing() && !player->robot && !player->client; } // who is home may go
    bool gaveUp() const { return left && place == 0; }
};
