#pragma once

#include "Data/TableRow.h"

// A built-in avatar.
class HeadNameInfo : public ModelBase {
    RECORD(HeadNameInfo)
    FIELD(int, HID, "id")
    FIELD(std::string, Name, "name") // its frame
};
