#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// One seat of a saved game.
class SavePlayerData : public ModelBase {
    RECORD(SavePlayerData)
    FIELD(int, Id, "id") // seat number, 0 for one that the game does not have
    FIELD(int, PlayerColorIndex, "playerColorIndex")
    FIELD(std::string, PlayerName, "playerName")
    FIELD(int, IsAvtivity, "isAvtivity") // 1 when the seat takes part
    FIELD(int, Rank, "rank") // finishing place, 0 before
    FIELD(int, PlayerCell1Index, "playerCell1Index") // a pawn's square on its path, 0 in its base
    FIELD(int, PlayerCell2Index, "playerCell2Index")
    FIELD(int, PlayerCell3Index, "playerCell3Index")
    FIELD(int, PlayerCell4Index, "playerCell4Index")
    FIELD(int, TotalScore, "totalScore") // over all games of these players
    FIELD(int, CurrentScore, "currentScore")
    FIELD(int, IsKick, "isKick")
    FIELD(int, IsOver, "isOver") // 1 when the game had ended
    FIELD(int, IsBeat, "isBeat") // 1 when the seat had captured a pawn
    FIELD(std::string, Head, "head")
    FIELD(int, SixPointNum, "sixPointNum") // sixes in a row
    FIELD(int, DiceState, "diceState") // 1 while a throw awaits its move
    FIELD(int, ExitPointNum, "exitPointNum") // that throw

public:
    int getPlayerCellIndex(int pawn) const; // pawn 0 to 3
    void setPlayerCellIndex(int pawn, int index);
    // The seat as one text of values, as old versions stored it. Values that the text lacks stay as they are.
    std::string getSavePlayerData() const;
    void setSavePlayerData(std::string_view text);
};

// The seat of that number, or null. An empty list first gets the seats 1 to `seats`.
SavePlayerData* findSeat(RecordList<SavePlayerData>& list, int seat, int seats);
