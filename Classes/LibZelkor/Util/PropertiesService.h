#pragma once

#include "LibZelkor/Util/KeyValueFile.h"

// Values by key from "property_game.tex"; "" and 0 for an absent key.
class PropertiesService {
public:
    static PropertiesService* getInstance();

    std::string getDataForKey(std::string_view key) const;
    int getIntDataForKey(std::string_view key) const;

private:
    PropertiesService() = default;

    KeyValueTable m_values = readKeyValueFile("property_game.tex");
};
