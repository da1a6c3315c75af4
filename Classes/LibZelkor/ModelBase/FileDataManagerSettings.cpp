/*
 * Keeps settings as key and value texts in one stored list of DizivadDictionary. The typed getters
 * and setters convert to or from text and all end in getDictionary, which finds the entry or
 * creates it. It returns the stored record itself, so a setter changes it in place and then saves
 * the whole list if asked.
 */
#include "LibZelkor/ModelBase/FileDataManager.h"

#include <cstdlib>

// Below all that files hold: a setting without a number must not take a new one's values.
static constexpr int noNumberYet = -2;

RefPtr<DizivadDictionary> FileDataManager::getDictionary(
    std::string_view key, std::string_view otherwise, bool save)
{
    for (DizivadDictionary* setting : getDataList<DizivadDictionary>())
        if (setting->getKey() == key)
            return setting;
    auto setting = DizivadDictionary::createInstance();
    setting->setId(noNumberYet);
    setting->setKey(std::string(key));
    setting->setValue(std::string(otherwise));
    // The id of -2 matches no element, and being below 1 it is replaced by the next free number.
    insertData(DizivadDictionary::CLAZZ, setting, MyDataType::List, save);
    return setting;
}

std::string FileDataManager::getStringForKey(std::string_view key, std::string_view otherwise)
{
    return getDictionary(key, otherwise, true)->getValue();
}

void FileDataManager::setStringForKey(std::string_view key, std::string_view value, bool save)
{
    // A new key is created and saved with an empty value first, even when `save` is false.
    const auto setting = getDictionary(key, "", true);
    setting->setValue(std::string(value));
    if (save)
        saveDataToFile(DizivadDictionary::CLAZZ);
}

int FileDataManager::getIntegerForKey(std::string_view key, int otherwise)
{
    // The default counts only for an absent key. A stored text without leading digits gives 0.
    return std::atoi(getStringForKey(key, std::to_string(otherwise)).c_str());
}

void FileDataManager::setIntegerForKey(std::string_view key, int value, bool save)
{
    setStringForKey(key, std::to_string(value), save);
}

long long FileDataManager::getInteger64ForKey(std::string_view key, int otherwise)
{
    return std::atoll(getStringForKey(key, std::to_string(otherwise)).c_str());
}

void FileDataManager::setInteger64ForKey(std::string_view key, long long value, bool save)
{
    setStringForKey(key, std::to_string(value), save);
}

// Only the exact text "true" counts; "1" or "TRUE" read as false.
bool FileDataManager::getBoolForKey(std::string_view key, bool) { return getStringForKey(key, "") == "true"; }

void FileDataManager::setBoolForKey(std::string_view key, bool value, bool save)
{
    setStringForKey(key, value ? "true" : "false", save);
}
