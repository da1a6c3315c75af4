#pragma once

#include "LibZelkor/Engine.h"

#include <string>

namespace engine {
class Node;
}

// A text with simple markup, as wide as its area, and scrolled when it is higher.
void showScrolledText(engine::Node* area, const std::string& markup);
