#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

// A message that is one number.
class IntBaseNet : public ModelBase {
    RECORD(IntBaseNet)
    FIELD(int, Value, "value")
};

// A message that is one text.
class StringBaseNet : public ModelBase {
    RECORD(StringBaseNet)
    FIELD(std::string, Value, "value")
};

// Which versions of the stored data and of the program belong together.
class UpdateSQL : public ModelBase {
    RECORD(UpdateSQL)
    FIELD(int, UpdateCode, "updateCode")
    FIELD(int, VersionCode, "versionCode")
};
