#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A request about something whose number is a text: a mail, another player.
class NetData2 : public ModelBase {
    RECORD(NetData2)
    FIELD(std::string, Id, "id")
    FIELD(int, Type, "type") // what to do with it
};
