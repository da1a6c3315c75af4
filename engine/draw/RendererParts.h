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
    std::vector<WeakPtr<Texture>> stills; // taken of whole frames: nothing shines through
    Color3 ground;

    // Made when something is drawn for the first time: an empty stage starts without them.
    std::array<std::unique_ptr<Shader>, 8> shaders;
    GLuint vertexBuffer = 0;
    GLuint indexBuffer = 0;

    void drawGround();
    void draw(const std::vector<Rect>& places, float opacity); // of what lies below, 0 to 1
    void draw(const Rect& place);
    void draw(const Batch& batch, int firstQuad, int endQuad);
    void cut(const Rect& place);
    void apply(const Stencils& stencils);
    void makeBuffers();
    RefPtr<Texture> takeStill(); // of what is collected
    bool isStill(const Texture& texture) const
    {
        return std::ranges::any_of(stills, [&texture](const auto& still) { return still.get() == &texture; });
    }
    const Shader& shader(const Look& look, bool cutsOut);
};

} // namespace engine
