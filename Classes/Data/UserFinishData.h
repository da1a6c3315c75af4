#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// Reports the end of a game that the server did not see.
class UserFinishData : public ModelBase {
    RECORD(UserFinishData)
    FIELD(int, Value, "value") // EM_GAME_TYPE
    FIELD(int, PlayerCount, "playerCount")
    FIELD(int, FlyType, "flyType") // EM_PLAY_MODE
    FIELD(std::int64_t, Id, "id") // higher than that of the game before: the server counts each once
};
