#pragma once

#include "base/Geometry.h"

#include <cstdint>

namespace engine {

// The one shader of the engine, made for a number of textures a batch.
class Shader {
public:
    Shader(int textures, int grayFrom, int noTexture);
    ~Shader();
    Shader(const Shader&) = delete;

    void use(Size designSize, float alphaThreshold) const; // expects the vertex buffer to be bound

private:
    std::uint32_t m_program = 0;
    int m_toClip = 0;
    int m_threshold = 0;
};

} // namespace engine
