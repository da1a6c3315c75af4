#pragma once

#include <pango/pango.h>

namespace engine {

// Moves the breaks of wrapped paragraphs so that their lines are about equally long. There are as many as
// before.
void evenLines(PangoLayout* layout);

} // namespace engine
