#pragma once

#include "draw/Renderer.h"
#include "draw/Shader.h"

#include <GLES2/gl2.h>
#include <array>
#include <vector>

namespace engine {

// What neighbours must share to be drawn in one call.
struct Renderer::Look {
    const Texture* texture = nullptr; // none: plain colour
    bool isGray = false;
    // Each of these saves time; the look without them shows the same.
    bool isOpaque = false;
    bool liesOnPixels = false;
    bool isUntinted = false;

    bool operator==(const Look&) const = default;
    bool serves(const Look& other) const
    {
        return texture == other.texture && isGray == other.isGray && isOpaque <= other.isOpaque
            && liesOnPixels <= other.liesOnPixels && isUntinted <= other.isUntinted;
    }
};

struct Renderer::Parts {
    struct Batch {
        Look look;
        RefPtr<const Texture> texture; // keeps it
        int firstQuad;
    };
    std::vector<Batch> batches;
    std::vector<Vertex> vertices = std::vector<Vertex>(1024);
    Vertex* next = vertices.data(); // where the next quad goes
    Vertex* end = next + vertices.size();

    Size design{1, 1};
    Size frame{1, 1};
    std::vector<Rect> clips; // each already cut to the one below it
    int stencils = 0;
    float alphaThreshold = -1; // pixels up to it are left out while a stencil is drawn

    int drawCalls = 0;
    int quadCount = 0;

    // Made when something is drawn for the first time: an empty stage starts without them.
    std::array<std::unique_ptr<Shader>, 8> shaders;
    GLuint vertexBuffer = 0;
    GLuint indexBuffer = 0;

    void makeBuffers();
    const Shader& shader(const Look& look);
    void draw(const Batch& batch, int endQuad);
    int quads() const { return int(next - vertices.data()) / 4; }
};

} // namespace engine
