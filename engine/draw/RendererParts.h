#pragma once

#include "draw/Drawing.h"
#include "draw/Shader.h"

#include <GLES2/gl2.h>
#include <array>

namespace engine {

struct Renderer::Parts {
    Drawing now;
    Drawing last; // what the frame shows, if it is kept
    bool isKept = false;
    bool isLastThere = false;

    // Made when something is drawn for the first time: an empty stage starts without them.
    std::array<std::unique_ptr<Shader>, 8> shaders;
    GLuint vertexBuffer = 0;
    GLuint indexBuffer = 0;

    void draw(const std::vector<Rect>& places, float ground); // an opacity of 0 to 1
    void draw(const Rect& place);
    void draw(const Batch& batch, int firstQuad, int endQuad);
    void cut(const Rect& place);
    void apply(const Stencils& stencils);
    void makeBuffers();
    const Shader& shader(const Look& look, bool cutsOut);
};

} // namespace engine
