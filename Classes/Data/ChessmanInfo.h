#pragma once

#include "Data/TableRow.h"

// One kind of pawn.
class ChessmanInfo : public ModelBase {
    RECORD(ChessmanInfo)
    FIELD(int, Id, "id", Required, Initially(-1))
    FIELD(int, Type, "type")
    FIELD(std::string, Name, "name")
    FIELD(std::string, AnimationName, "animationName") // its armature
};
