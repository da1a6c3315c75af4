#pragma once

#include "Service/Game/Rules/Turns.h"

namespace rules {

// The pawn that the computer moves, out of those that may. One that is not smart takes any.
int choosePawn(const Position&, const Verdict&, int point, bool isSmart);

} // namespace rules
