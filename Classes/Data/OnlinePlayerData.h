#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// Asks how many players wait for such a match.
class OnlinePlayerData : public ModelBase {
    RECORD(OnlinePlayerData)
    FIELD(int, Type, "type") // EM_GAME_TYPE
    FIELD(int, Mode, "mode") // EM_GAME_MODE
};
