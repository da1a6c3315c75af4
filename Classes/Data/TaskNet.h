#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// How far the player is with a task, an achievement or a chest.
class TaskNet : public ModelBase {
    RECORD(TaskNet)
    FIELD(int, Id, "id", Required)
    FIELD(int, Value, "value")
    FIELD(int, Received, "received") // 1 once the reward was taken
};
