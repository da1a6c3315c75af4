#include "base/Geometry.h"

namespace engine {

Transform Transform::inverse() const
{
    const float determinant = a * d - b * c;
    if (determinant == 0 || !std::isfinite(determinant))
        return {};
    const float f = 1 / determinant;
    return {d * f, -b * f, -c * f, a * f, (c * ty - d * tx) * f, (b * tx - a * ty) * f};
}

} // namespace engine
