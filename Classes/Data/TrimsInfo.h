#pragma once

#include "Data/TableRow.h"

// An avatar frame. Its number tells its kind, its group and its place in the group.
class TrimsInfo : public ModelBase {
    RECORD(TrimsInfo)
    FIELD(int, Id, "id") // kind x 10000 + group x 100 + place
    FIELD(std::string, FileName, "fileName")
    FIELD(int, Type, "type") // 2: its group takes one row on the screen
    FIELD(int, Price, "price") // coins; below 1 it is not for sale
    LOCALISED(Desc, "desc", Desc)
    MEMBER(int, Status) // 1 when the player owns it
    COLUMNS("id", "fileName", "type", "price", "desc")

public:
    static constexpr int plain = 10001; // everybody has it
};
