#pragma once

#include "Data/PlayerData.h"
#include "Data/SavePlayerData.h"
#include "Service/Game/Standings.h"

#include <set>

// A game between two turns, as saves hold it: plain values to a record's seats and back.
struct SavedGame {
    static constexpr const char* inTeams = "2"; // a record's "team"; nothing for other games

    rules::Position position;
    Standings standings;
    std::set<int> thrownOut{};
    int player = 0; // who goes on
    int point = 0; // a throw that still waits to be played

    // Names and colours come from the players; those who are not there leave a seat with the number 0.
    void store(
        RecordList<SavePlayerData>& seats, int count, const std::map<int, RefPtr<PlayerData>>& players) const;
    // Into a game whose players have sat down.
    void read(const RecordList<SavePlayerData>& seats);

    // The next game of the series: everyone is back, all pawns stand at the start, the total points stay.
    static void storeNextGame(RecordList<SavePlayerData>& seats, const std::set<int>& playing, bool isQuick);
};
