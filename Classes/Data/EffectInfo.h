#pragma once

#include "Data/TableRow.h"

// One kind of animated effect.
class EffectInfo : public ModelBase {
    RECORD(EffectInfo)
    FIELD(int, Id, "id", Required, Initially(-1))
    FIELD(int, Type, "type")
    FIELD(std::string, Name, "name")
    FIELD(std::string, AnimationName, "animationName") // its armature
    FIELD(float, W, "w") // the box in whose middle the armature stands
    FIELD(float, H, "h")
};
