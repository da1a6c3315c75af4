#pragma once

#include "base/Value.h"

namespace engine {

// Reads a property list (XML): dictionary, array, text, numbers, booleans. Missing or broken: an empty map.
Value readPropertyList(std::string_view fileName);
Value parsePropertyList(std::string_view text);

} // namespace engine
