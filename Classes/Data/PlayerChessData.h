#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// Where one pawn stands.
class PlayerChessData : public ModelBase {
    RECORD(PlayerChessData)
    FIELD(std::string, Value, "value") // what ended the turn: "beat", "endPoint", "timeOut" or nothing
    FIELD(int, PlayerNum, "playerNum")
    FIELD(int, CellNum, "cellNum") // the pawn's number within its seat
    FIELD(int, GrideNum, "grideNum") // the square's index on the seat's path, 0 in its base
};
