#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A line that a seat says at the table.
class MessageValue : public ModelBase {
    RECORD(MessageValue)
    FIELD(int, FromPlayerNum, "fromPlayerNum")
    FIELD(std::string, Message, "message")
};
