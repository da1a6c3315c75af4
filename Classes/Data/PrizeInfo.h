#pragma once

#include "Data/TableRow.h"

// One field of the prize wheel.
class PrizeInfo : public ModelBase {
    RECORD(PrizeInfo)
    FIELD(int, Id, "id")
    FIELD(int, Weight, "weight")
    FIELD(int, Gold, "gold")
    COLUMNS("id", "weight", "gold")
};
