#pragma once

#include "base/Geometry.h"

#include <cstddef>
#include <cstdint>

namespace engine {

// One of the engine's few shaders, each with no more than it needs: without a graphics card every step costs.
class Shader {
public:
    enum class Kind { Plain, Picture, TintedPicture, GrayPicture };

    Shader(Kind kind, bool cutsOut); // leaves out pixels that are no more opaque than the threshold
    ~Shader();
    Shader(const Shader&) = delete;

    static void readVertices(std::size_t first); // of the bound buffer, for all that draw next
    void use(Size designSize, float alphaThreshold) const;

private:
    std::uint32_t m_program = 0;
    int m_toClip = 0;
    int m_threshold = 0;
};

} // namespace engine
