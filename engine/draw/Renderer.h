#pragma once

#include "base/Geometry.h"
#include "draw/Texture.h"

#include <functional>
#include <memory>
#include <span>

namespace engine {

enum class Blend { Normal, Add };

// A part of a texture, 0 to 1; v counts from the top.
struct TextureArea {
    float left = 0, top = 0, right = 1, bottom = 1;
};

// What a picture's pixels are multiplied with: a tint at an opacity of 0 to 1.
inline Color4 premultiplied(Color4 color, float opacity)
{
    if (color.a == 255 && opacity >= 1)
        return color;
    const float alpha = float(color.a) / 255 * opacity;
    return {std::uint8_t(color.r * alpha + 0.5f), std::uint8_t(color.g * alpha + 0.5f),
        std::uint8_t(color.b * alpha + 0.5f), std::uint8_t(255 * alpha + 0.5f)};
}

// Collects quads and triangles of a frame and hands them to the graphics card in batches: one for all that
// follow each other with the same texture and look. Without a graphics card every pixel costs processor time.
// So what can't shine through is not blended, what lies pixel on pixel is not filtered, what is hidden below
// a picture as large as the stage is not drawn, and where the last picture is still there only what differs.
class Renderer {
public:
    struct Vertex {
        float x, y; // on the stage
        float u, v; // 0 to 1
        Color4 color; // premultiplied
    };

    // Kept: what was drawn last is there when the next picture is drawn. Beside a picture that does not fill
    // its window lies `ground`.
    explicit Renderer(bool isKept = false, Color3 ground = {0, 0, 0});
    ~Renderer();

    void begin(Size designSize, Size frameSize, Vec2 frameCorner = {}); // pixels, from the lower left
    bool end(); // false: nothing had to be drawn
    void forgetPicture(); // the last one is gone

    Vec2 pixelsPerUnit() const;

    // A picture without distortion: `local` is its place in the space that `toStage` maps.
    void picture(const Texture& texture, const TextureArea& area, const Rect& local, const Transform& toStage,
        Color4 premultipliedColor, Blend blend = Blend::Normal, bool gray = false);
    // Any four corners, in the order lower left, lower right, upper left, upper right.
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

    // Draws on a texture of its own in place of the frame. The lowest row comes first in it; none when the
    // graphics card has no room for it. What `drawn` reads is that picture.
    RefPtr<Texture> paint(Size design, Size pixels, const std::function<void()>& content,
        const std::function<void()>& drawn = {});

    int drawCalls() const; // that the last frame takes as a whole, or this one so far
    int quadCount() const;

private:
    struct Parts;
    std::unique_ptr<Parts> m_parts;
};

} // namespace engine
