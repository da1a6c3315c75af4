#pragma once

#include "Data/TableRow.h"

// The coins of one rewarded video of the day.
class VedioRewardInfo : public ModelBase {
    RECORD(VedioRewardInfo)
    FIELD(int, Id, "id") // which one of the day, from 1
    FIELD(int, Gold, "gold")
    COLUMNS("id", "gold")
};
