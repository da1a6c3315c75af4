#include "Data/Texts.h"

#include "Data/LanguageInfo.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/ObjectBase/LayoutLayer.h"

#include <map>

static constexpr const char* languageKey = "local_language";

// A label whose name is a key shows the text that stands there.
static const auto captions =
    LayoutLayer::captionOf = [](std::string_view name) { return Texts::getNameByNode(name); };

std::string Texts::getNameByNode(std::string_view key)
{
    // By key; the first row under a key stays.
    static const auto table = [] {
        std::map<std::string, RefPtr<LanguageInfo>, std::less<>> rows;
        for (LanguageInfo* row : FileDataManager::getInstance()->getInfoList<LanguageInfo>())
            if (row)
                rows.try_emplace(row->getNodeName(), row);
        return rows;
    }();
    const auto row = table.find(key);
    return row != table.end() && isLanguage(getLanguage()) ? row->second->getNewName() : std::string();
}

std::string Texts::getNameByNode(std::string_view key, const Value& value)
{
    constexpr const char* leftToRight = "\u200E"; // an Arabic name at its head would turn the sentence round
    const std::string text = getNameByNode(key);
    return fillIn(text.starts_with("%s") ? leftToRight + text : text, value);
}

std::string Texts::fillIn(std::string text, const Value& value)
{
    std::size_t hole = std::min(text.find("%d"), text.find("%s"));
    if (hole != std::string::npos)
        text.replace(hole, 2, value.toText());
    return text;
}

int Texts::getLanguage() { return FileDataManager::getInstance()->getIntegerForKey(languageKey, 0); }

void Texts::setLanguage(int language)
{
    FileDataManager::getInstance()->setIntegerForKey(languageKey, language, true);
}
