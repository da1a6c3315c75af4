#pragma once

#include "Data/SavePlayerData.h"

// A game against the computer that the player left: one for each kind of game.
class SaveComputer : public ModelBase {
    RECORD(SaveComputer)
    FIELD(int, Id, "id")
    FIELD(int, TypeId, "typeId") // game type x 100 + rules x 10 + players
    FIELD(int, PlayerCount, "playerCount")
    FIELD(int, CurPlayerNum, "curPlayerNum") // whose turn it is
    FIELD(int, TotlePlayerCount, "totlePlayerCount") // seats of the board
    FIELD(int, SnakeMapIndex, "snakeMapIdx")
    FIELD(int, PlayMode, "playMode", Initially(1))
    FIELD(std::string, Team, "team") // "2" when two teams play
    FIELD(RecordList<SavePlayerData>, PlayerList, "playerList")
    FIELD(std::string, RollPoint, "rollPoint") // how often each face was thrown: "1|0|2|0|0|1"

public:
    SavePlayerData* getPlayerData(int seat) { return findSeat(getPlayerList(), seat, 4); }
    void saveData(); // into the player's files
};
