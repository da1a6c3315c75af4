#pragma once

#include "Data/NetIntValue.h"
#include "Data/PlayerChessData.h"

// Where every pawn of a Ludo game stands, for players who come back to it.
class CellArrayNet : public ModelBase {
    RECORD(CellArrayNet)
    FIELD(RecordList<PlayerChessData>, Player1, "player1")
    FIELD(RecordList<PlayerChessData>, Player2, "player2")
    FIELD(RecordList<PlayerChessData>, Player3, "player3")
    FIELD(RecordList<PlayerChessData>, Player4, "player4")
    FIELD(RecordList<NetIntValue>, PlayerData1, "playerData1") // one element: has the seat captured a pawn?
    FIELD(RecordList<NetIntValue>, PlayerData2, "playerData2")
    FIELD(RecordList<NetIntValue>, PlayerData3, "playerData3")
    FIELD(RecordList<NetIntValue>, PlayerData4, "playerData4")

public:
    // Seats are 1 to 4; another one changes nothing and has no lists.
    void setPlayerNetCell(int player, int cellNum, int grideNum, int index); // appends beyond the end
    RecordList<PlayerChessData>* getPlayerNetCell(int player);
    RecordList<NetIntValue>* getPlayerDataNet(int player);
};
