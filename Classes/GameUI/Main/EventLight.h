#pragma once

#include "stage/Node.h"

// A ring of sparks round the button behind which something is going on.
namespace eventLight {

void show(engine::Node* button, float scale = 1);
void hide(engine::Node* button);

} // namespace eventLight
