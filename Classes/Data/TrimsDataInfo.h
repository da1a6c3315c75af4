#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// One avatar frame that the player owns.
class TrimsDataInfo : public ModelBase {
    RECORD(TrimsDataInfo)
    FIELD(int, Id, "id", Required)
};
