#pragma once

#include "Fields.h"
#include "Record.h"

#include <cstdint>
#include <string>
#include <vector>

enum class GameType { Ludo = 1, Snakes = 2 };

// What the server remembers of a player. Everybody may know the id; the device logs in, so only its owner
// sends it.
struct Account {
    std::string id, device;
    std::string name, head, headUrl, faceBookId, channelId;
    int64_t gold = 1000;
    int nationId = 0, trimsId = 10001;
    int level = 1, growth = 0;
    int win = 0, lose = 0, winS = 0, loseS = 0; // against the computer, the latter two in Snakes & Ladders
    int matchFlyWin = 0, matchFlyLose = 0, matchSnakeWin = 0, matchSnakeLose = 0;
    int loginDay = 0; // when the daily coins were taken, in days since 1970
    std::vector<int> frames = {10001};

    // Takes coins, as many as there are.
    void spend(int64_t coins);
    // Growth becomes a level each time it suffices for the next one.
    void grow(int points);
    void countMatch(GameType, bool won);

    Record stored() const;
    static Account restored(const Fields&);
    // The form in which its owner gets it.
    Record forOwner() const;
};

int today();
