#pragma once

#include "LibZelkor/Engine.h"
#include "text/Label.h"

#include <string>

// A text with simple markup, as wide as its area, and scrolled when it is higher.
void showScrolledText(Node* area, const std::string& markup, Align align = Align::Left);
