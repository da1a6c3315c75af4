#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

class ActivityInfo;

// How far the player is with a task of the festive event.
class ActivityData : public ModelBase {
    RECORD(ActivityData)
    FIELD(int, Id, "id", Required)
    FIELD(int, Value, "value") // the count reached
    FIELD(int, Received, "received") // 1 once the reward was taken
    FIELD(int, CanReceive, "canReceive") // 1 while it waits
    MEMBER(ActivityInfo*, ActivityInfo) // its row in the table
};
