/*
 * Maps font names to families and reads font folders on a second thread, one folder at a time;
 * finishReading waits for that thread and then has TextLayout forget its fonts.
 */
#include "text/Fonts.h"

#include "text/TextLayout.h"

#include <fontconfig/fontconfig.h>
#include <future>
#include <map>

namespace engine::fonts {

namespace {
std::map<std::string, std::string, std::less<>>& families()
{
    static std::map<std::string, std::string, std::less<>> families{{"", "Noto Sans"}};
    return families;
}

std::future<void> reading;
} // namespace

void addFolder(const std::string& folder)
{
    finishReading();
    reading = std::async(std::launch::async, [folder] {
        FcConfigAppFontAddDir(FcConfigGetCurrent(), reinterpret_cast<const FcChar8*>(folder.c_str()));
    });
}

void finishReading()
{
    if (!reading.valid())
        return;
    // This also empties the future, so a further call returns at once.
    reading.get();
    TextLayout::forgetFonts();
}

void setFamily(std::string_view fontName, std::string family)
{
    families()[std::string(fontName)] = std::move(family);
}

const std::string& family(std::string_view fontName)
{
    const auto found = families().find(fontName);
    // The entry for "" exists from the start, so an unknown name still gets a family.
    return found == families().end() ? families().at("") : found->second;
}

} // namespace engine::fonts
