#pragma once

#include "layout/LayoutReader.h"

namespace engine {

const layout::Create* findNodeClass(std::string_view name); // none when nobody has registered it

} // namespace engine
