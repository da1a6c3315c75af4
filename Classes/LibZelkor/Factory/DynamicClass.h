#pragma once

#include "LibZelkor/Factory/ClassFactory.h"

// Registers a class with the class factory: a static object of this type does it before the game starts.
class DynamicClass {
public:
    DynamicClass(std::string_view name, ClassFactory::Create create)
    {
        ClassFactory::getInstance()->registClass(name, std::move(create));
    }
};
