#pragma once

#include "layout/Field.h"

namespace engine {

void readRootField(LayoutFile& file, const Field& field); // sheets, timelines, autoplay
void readAnimation(LayoutFile& file, Blueprint& node, const Field& animate);

} // namespace engine
