#pragma once

#include "LibZelkor/ModelBase/FileDataManager.h"

// The player's settings, written at once. Absent ones read 0, "" or false.
namespace settings {

// Keys that several places know.
inline constexpr const char* chat = "IsChat_status"; // what others say is shown: 1, also when absent
inline constexpr const char* vibration = "tremble_status"; // 1 on, 0 off
inline constexpr const char* firstGameLeft = "first_game"; // 1: a newcomer no more
inline constexpr const char* storeOpened = "m_isTo_GP"; // 1: the player has gone there to give stars
inline constexpr const char* storeRewarded = "isLoginVarnel"; // the coins for the store's account are paid

inline int number(const std::string& key, int otherwise = 0)
{
    return FileDataManager::getInstance()->getIntegerForKey(key, otherwise);
}
inline std::string text(const std::string& key)
{
    return FileDataManager::getInstance()->getStringForKey(key, "");
}
inline bool flag(const std::string& key) { return FileDataManager::getInstance()->getBoolForKey(key, false); }

inline void save(const std::string& key, int value)
{
    FileDataManager::getInstance()->setIntegerForKey(key, value, true);
}
inline void save(const std::string& key, const std::string& value)
{
    FileDataManager::getInstance()->setStringForKey(key, value, true);
}
inline void saveFlag(const std::string& key, bool value)
{
    FileDataManager::getInstance()->setBoolForKey(key, value, true);
}
inline void add(const std::string& key, int more) { save(key, number(key) + more); }

// "task_type_3"
inline std::string key(const char* name, int number)
{
    return std::string(name) + '_' + std::to_string(number);
}

} // namespace settings
