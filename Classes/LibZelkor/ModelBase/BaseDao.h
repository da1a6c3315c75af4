#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

// Base of the data-access singletons.
class BaseDao : public Ref {
public:
    virtual bool commit() { return false; }
};
