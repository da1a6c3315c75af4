#pragma once

#include <pango/pango.h>

namespace engine {

// Moves the breaks of wrapped paragraphs so that their lines are about equally long. Their number stays.
void evenLines(PangoLayout* layout);

} // namespace engine
