#include "GameUI/Main/MainLayer.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "draw/Frame.h"

#include <array>

namespace {

constexpr const char* languageKey = "local_language";

struct Language {
    const char* name;
    const char* sheetSuffix; // of the sheets that hold words
};
constexpr std::array<Language, 6> languages{{
    {"English", ""},
    {"Indonesian", "_IND"},
    {"Marathi", "_MAR"},
    {"Hindi", "_HIN"},
    {"Gujarati", "_GUJ"},
    {"Tamil", "_TAM"},
}};

bool isLanguage(int number) { return number >= 1 && number <= int(languages.size()); }
const Language& language(int number) { return languages[std::size_t(isLanguage(number) ? number - 1 : 0)]; }

} // namespace

std::string UiService::getNameByNode(std::string_view key) const
{
    auto row = m_texts.find(key);
    return row != m_texts.end() && isLanguage(getLanguage()) ? row->second->getNewName() : std::string();
}

std::string UiService::getNameByNode(std::string_view key, const Value& value) const
{
    return fillIn(getNameByNode(key), value);
}

void UiService::initLanguageList()
{
    for (LanguageInfo* row : FileDataManager::getInstance()->getInfoList<LanguageInfo>())
        if (row)
            m_texts.try_emplace(row->getNodeName(), row);
}

int UiService::getLanguage() const
{
    return FileDataManager::getInstance()->getIntegerForKey(languageKey, 0);
}

void UiService::initLanguage()
{
    int chosen = getLanguage();
    if (!isLanguage(chosen))
        chosen = PlatformService::getInstance()->getLocalLanguage();
    changeLanguage(isLanguage(chosen) ? chosen : 1, true);
}

void UiService::changeLanguage(int number, bool atStart)
{
    for (const char* words : {"CommonText", "LudoFestivalText_EN"}) {
        auto sheet = [words](int of) {
            return "ui/Main/" + std::string(words) + language(of).sheetSuffix + ".plist";
        };
        if (!atStart)
            frames::removeSheet(sheet(getLanguage()));
        frames::addSheet(sheet(number));
    }
    FileDataManager::getInstance()->setIntegerForKey(languageKey, number, true);
    if (!atStart) {
        PlatformService::getInstance()->onEventOneByOne(9007, {"changeLanguage", language(number).name});
        SceneManager::getInstance()->replaceScene(MainLayer::createInstance(), "MainLayer");
    }
    PlatformService::getInstance()->getGameLanguage(number);
}
