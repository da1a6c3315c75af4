#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// What a player threw or moved, as everybody at the table hears it.
class ThrowValue : public ModelBase {
    RECORD(ThrowValue)
    FIELD(int, PlayerNum, "playerNum")
    FIELD(int, Point, "point") // of the dice
    FIELD(int, CellNum, "cellNum") // the moved pawn, 1 to 4
};
