#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// Names a player to the server.
class UserBaseData : public ModelBase {
    RECORD(UserBaseData)
    FIELD(std::string, Id, "id")
};
