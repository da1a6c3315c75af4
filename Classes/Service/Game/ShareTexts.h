#pragma once

#include <string>

// What players send to friends, in the language that they have chosen. Until then the configuration's stand.
namespace sharetexts {

std::string game();
std::string room(const std::string& code);

} // namespace sharetexts
