#pragma once

#include "text/Label.h"

// The number of a prize, in golden digits in the middle of its place.
engine::Label* addPrizeNumber(engine::Node* place);
