#pragma once

#include "base/Geometry.h"
#include "draw/Texture.h"

#include <memory>
#include <span>

namespace engine {

enum class Blend { Normal, Add };

// Collects quads and triangles of a frame and hands them to the graphics card in few calls: up to eight
// textures a batch; only blending, clips and a ninth texture start a new one.
class Renderer {
public:
    struct Vertex {
        float x, y; // on the stage
        float u, v; // 0 to 1
        Color4 color; // premultiplied
        float texture = 0; // filled in by the renderer: slot of the batch, and whether to draw it gray
    };

    Renderer();
    ~Renderer();

    void begin(Size designSize, Size frameSize);
    void end();

    // Corners in the order lower left, lower right, upper left, upper right.
    void quad(
        const Texture& texture, const Vertex (&corners)[4], Blend blend = Blend::Normal, bool gray = false);
    // Plain colour, without a texture: fills and shapes. Three vertices a triangle.
    void triangles(std::span<const Vertex> vertices, Blend blend = Blend::Normal);

    // What is drawn until `popClip` shows only inside this rectangle of the stage. Clips nest.
    void pushClip(const Rect& onStage);
    void popClip();
    // Stencils: draw the shape between begin and use, then what it cuts. They nest.
    void beginStencil(bool inverted, float alphaThreshold);
    void useStencil();
    void endStencil();

    int drawCalls() const; // of the last frame
    int quadCount() const;

private:
    struct Parts;
    std::unique_ptr<Parts> m_parts;
};

} // namespace engine
