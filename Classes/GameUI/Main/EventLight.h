#pragma once

#include "stage/Node.h"

namespace eventLight {

// A ring of sparks round the button behind which something is going on.
void show(engine::Node* button, float scale = 1);

} // namespace eventLight
