/*
 * Chooses the language and loads the sprite sheets that hold its words. initLanguage takes the
 * stored choice, then the platform's, then 1, and hands it to changeLanguage, which swaps the
 * sheets before storing the new number.
 */
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "draw/Frame.h"

#include <array>

namespace {

struct Language {
    const char* name;
    const char* sheetSuffix; // of the sheets that hold words
};
constexpr std::array<Language, Texts::languages> languages{{
    {"English", ""},
    {"Indonesian", "_IND"},
    {"Marathi", "_MAR"},
    {"Hindi", "_HIN"},
    {"Gujarati", "_GUJ"},
    {"Tamil", "_TAM"},
}};

// Numbers start at 1: 3 gives index 2, Marathi. An invalid number gives English.
const Language& language(int number)
{
    return languages[std::size_t(Texts::isLanguage(number) ? number - 1 : 0)];
}

} // namespace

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
        // Needs the old number, so setLanguage has to come after this loop. At the start no sheet
        // is loaded yet.
        if (!atStart)
            frames::removeSheet(sheet(getLanguage()));
        frames::addSheet(sheet(number));
    }
    setLanguage(number);
    if (!atStart) {
        PlatformService::getInstance()->onEventOneByOne(9007, {"changeLanguage", language(number).name});
        screens::home();
    }
    PlatformService::getInstance()->getGameLanguage(number);
}
