#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A feature that the server turns on and off.
class SwitchData : public ModelBase {
    RECORD(SwitchData)
    FIELD(int, Id, "id", Required)
    FIELD(int, Type, "type")
    FIELD(int, Value, "value") // 1 is on, anything else off
    FIELD(std::string, Desc, "desc")
};
