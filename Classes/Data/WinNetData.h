#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// Whether a seat has finished.
class WinNetData : public ModelBase {
    RECORD(WinNetData)
    FIELD(int, PlayerNum, "playerNum")
    FIELD(int, Over, "over")
};
