#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// One or two texts for the server or from it.
class NetStringValue : public ModelBase {
    RECORD(NetStringValue)
    FIELD(std::string, Value, "value")
    FIELD(std::string, Value2, "value2")
    MEMBER(int, ErrorCode)
};
