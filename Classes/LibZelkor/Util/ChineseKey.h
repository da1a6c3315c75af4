#pragma once

#include "LibZelkor/Engine.h"
#include "base/Value.h"

// Texts by key from "config/keyname.plist".
class ChineseKey {
public:
    static ChineseKey* getInstance();

    std::string valueForKey(std::string_view key) const;
    const Value::List& arrayForKey(std::string_view key) const;
    std::string valueForKeyAndIndex(std::string_view key, int index) const; // "" when there is no such text

private:
    ChineseKey();

    Value m_keys;
};
