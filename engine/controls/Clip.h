#pragma once

#include "base/Geometry.h"

namespace engine {

// What a node of that size covers of the stage: round all its corners, however it is turned.
Rect boundsOnStage(const Transform& toStage, Size size);

} // namespace engine
