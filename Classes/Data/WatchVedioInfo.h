#pragma once

#include "Data/TableRow.h"

// The coins of one watched video.
class WatchVedioInfo : public ModelBase {
    RECORD(WatchVedioInfo)
    FIELD(int, Id, "id")
    FIELD(int, Gold, "gold")
    COLUMNS("id", "gold")
};
