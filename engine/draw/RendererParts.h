#pragma once

#include "draw/Renderer.h"
#include "draw/Shader.h"

#include <GLES2/gl2.h>
#include <array>
#include <vector>

namespace engine {

struct Renderer::Parts {
    std::vector<Vertex> vertices = std::vector<Vertex>(1024); // of the batch
    Vertex* next = vertices.data(); // where the next quad goes
    Vertex* end = next + vertices.size();
    std::array<RefPtr<const Texture>, maxTextures> textures;
    int textureCount = 0;
    const Texture* lastTexture = nullptr;
    float lastSlot = 0;

    Size design{1, 1};
    Size frame{1, 1};
    std::vector<Rect> clips; // each already cut to the one below it
    int stencils = 0;
    float alphaThreshold = -1; // pixels up to it are left out while a stencil is drawn

    int drawCalls = 0;
    int quadCount = 0;

    // Made when something is drawn for the first time: an empty stage starts without them.
    std::array<std::unique_ptr<Shader>, 4> shaders;
    GLuint vertexBuffer = 0;
    GLuint indexBuffer = 0;

    void makeBuffers();
    const Shader& shader();
};

} // namespace engine
