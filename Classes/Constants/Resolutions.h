#pragma once

#include "LibZelkor/Engine.h"
#include "base/Geometry.h"

// For outside callers: screens are laid out for the stage's own size.
struct ResolutionResource {
    Size size;
    char directory[100];
};
inline constexpr ResolutionResource kSmallResource{{480, 320}, "iphone"};
inline constexpr ResolutionResource kMediumResource{{1024, 768}, "ipad"};
inline constexpr ResolutionResource kLargeResource{{2048, 1536}, "ipadhd"};
inline constexpr Size kDesignSize{480, 320};
