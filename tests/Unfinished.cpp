#include "layout/LayoutReader.h"

// Classes register themselves at start; the layout reader replaces this stand-in as soon as it is there.
namespace engine::layout {
[[gnu::weak]] void registerClass(std::string_view, Create) { }
} // namespace engine::layout
