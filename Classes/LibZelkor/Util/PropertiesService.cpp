/*
 * Looks up values in a table that is read from its file once, when the only instance is made.
 */
#include "LibZelkor/Util/PropertiesService.h"

#include <cstdlib>

PropertiesService* PropertiesService::getInstance()
{
    static PropertiesService service;
    return &service;
}

std::string PropertiesService::getDataForKey(std::string_view key) const
{
    auto found = m_values.find(key);
    return found == m_values.end() ? "" : found->second;
}

int PropertiesService::getIntDataForKey(std::string_view key) const
{
    // Reads the leading number; a text without one gives 0.
    return std::atoi(getDataForKey(key).c_str());
}
