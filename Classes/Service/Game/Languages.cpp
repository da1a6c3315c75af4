/*
 * Switches the game between languages by exchanging the sprite sheets that hold words and the
 * language of the texts. The start takes the same path as a later change, but has no old sheets to
 * remove, reports no event and opens no screen.
 */
#include "Service/Game/Languages.h"

#include "Constants/Events.h"
#include "Data/Texts.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/JniService.h"
#include "Service/Platform/PlatformService.h"
#include "draw/Frame.h"

#include <array>

namespace {

struct Language {
    const char* name;
    const char* sheetSuffix; // of the sheets that hold words
};
// The order is the numbering: number 1 is the first entry.
constexpr std::array<Language, Texts::languages> languages{{
    {"English", ""},
    {"Indonesian", "_IND"},
    {"Marathi", "_MAR"},
    {"Hindi", "_HIN"},
    {"Gujarati", "_GUJ"},
    {"Tamil", "_TAM"},
}};

const Language& language(int number)
{
    // Number 4 reads index 3, Hindi; a number that is no language reads index 0, English.
    return languages[std::size_t(Texts::isLanguage(number) ? number - 1 : 0)];
}

} // namespace

void Languages::initLanguage()
{
    // The saved choice wins, then the device's language, then 1 for English.
    int chosen = Texts::getLanguage();
    if (!Texts::isLanguage(chosen))
        chosen = JniService::getLocalLanguage();
    changeLanguage(Texts::isLanguage(chosen) ? chosen : 1, true);
}

void Languages::changeLanguage(int number, bool atStart)
{
    for (const char* words : {"CommonText", "LudoFestivalText_EN"}) {
        auto sheet = [words](int of) {
            return "ui/Main/" + std::string(words) + language(of).sheetSuffix + ".plist";
        };
        // The old sheets are found through the language still set in Texts, so Texts::setLanguage
        // must stay below this loop.
        if (!atStart)
            frames::removeSheet(sheet(Texts::getLanguage()));
        frames::addSheet(sheet(number));
    }
    Texts::setLanguage(number);
    if (!atStart) {
        PlatformService::getInstance()->onEventOneByOne(
            events::languageChosen, {"changeLanguage", language(number).name});
        // Home opens last, so that it is built with the new sheets and texts.
        screens::home();
    }
    JniService::getGameLanguage(number);
}
