#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

class TaskInfo;

// How far the player is with a daily task.
class TaskData : public ModelBase {
    RECORD(TaskData)
    FIELD(int, Id, "id", Required)
    FIELD(int, Value, "value") // the count reached
    FIELD(int, Received, "received") // 1 once the reward was taken
    FIELD(int, CanReceive, "canReceive") // 1 while it waits
    MEMBER(TaskInfo*, TaskInfo) // its row in the table
};
