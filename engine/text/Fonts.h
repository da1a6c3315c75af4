#pragma once

#include <string>
#include <string_view>

// The names that layouts and code give to fonts, and the families that stand for them.
namespace engine::fonts {

void addFolder(const std::string& folder); // font files that the program brings along; read beside all else
void finishReading();
void setFamily(std::string_view fontName, std::string family); // "" names the default
const std::string& family(std::string_view fontName);

} // namespace engine::fonts
