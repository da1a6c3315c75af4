#pragma once

#include "Data/SavePlayerData.h"

// A saved game of players who pass one device, to be continued from the list of saves.
class SaveData : public ModelBase {
    RECORD(SaveData)
    FIELD(int, Id, "id")
    FIELD(std::string, Name, "name")
    FIELD(std::string, Date, "date")
    FIELD(int, PlayerCount, "playerCount") // at the start of the game
    FIELD(int, TotlePlayerCount, "totlePlayerCount") // seats of the board
    FIELD(int, CurPlayerNum, "curPlayerNum") // whose turn it is
    FIELD(int, PlayMode, "playMode", Initially(1))
    FIELD(std::string, Team, "team") // "2" when two teams play
    FIELD(std::string, PlayerColor, "playerColor") // the order of the seats: "1|2|3|4"
    FIELD(RecordList<SavePlayerData>, PlayerList, "playerList")

public:
    SavePlayerData* getPlayerData(int seat) { return findSeat(getPlayerList(), seat, 6); }
    void saveData(); // into the player's files
};
