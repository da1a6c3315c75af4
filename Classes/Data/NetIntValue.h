#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A number for the server or from it.
class NetIntValue : public ModelBase {
    RECORD(NetIntValue)
    FIELD(int, Type, "type")
    FIELD(int, IntValue, "value")
    MEMBER(int, ErrorCode)
};
