/*
 * Collects what is drawn in a frame and decides how much of it has to reach the screen. Between
 * begin and end, pictures and triangles become quads of four vertices in the current Drawing,
 * while clips and stencils force new batches, since a batch carries one clip and one stencil
 * state. At the end that Drawing is compared with the last one if its picture is still there, only
 * the places that differ are drawn, and the two are swapped. Pushed clips must be popped, and each
 * stencil goes through begin, use and end in that order.
 */
#include "draw/RendererParts.h"

#include "base/Log.h"
#include "draw/GraphicsContext.h"

#include <bit>
#include <cmath>

namespace engine {

namespace {
// Stage units.
bool isLarge(const Rect& onStage) { return areaOf(onStage) > 10'000; }

// Added pictures take nothing away of what lies below them.
Color4 withoutAlpha(Color4 color)
{
    // Built from a Color4, the mask clears the alpha byte in any byte order. With alpha 0,
    // blending by GL_ONE, GL_ONE_MINUS_SRC_ALPHA just adds.
    constexpr auto mask = std::bit_cast<std::uint32_t>(Color4(255, 255, 255, 0));
    return std::bit_cast<Color4>(std::bit_cast<std::uint32_t>(color) & mask);
}

// Each of its pixels falls on one pixel of the frame.
bool liesOnPixels(const Texture& texture, const TextureArea& area, const Rect& onStage, Vec2 scale)
{
    const auto isWhole = [](float value) { return std::abs(value - std::round(value)) < 0.02f; };
    const float width = float(texture.width()), height = float(texture.height());
    return std::abs(onStage.size.width * scale.x - (area.right - area.left) * width) < 0.02f
        && std::abs(onStage.size.height * scale.y - std::abs(area.bottom - area.top) * height) < 0.02f
        && isWhole(onStage.left() * scale.x) && isWhole(onStage.bottom() * scale.y)
        && isWhole(area.left * width) && isWhole(area.top * height);
}

// 0 before the first Renderer and after one is destroyed. Numbers count up and are not reused, so
// a remembered one tells whether its context is still the open one.
int s_openContext = 0;
int s_lastContext = 0;
} // namespace

int graphicsContext() { return s_openContext; }

Renderer::Renderer(bool isKept, Color3 ground)
    : m_parts(std::make_unique<Parts>())
{
    m_parts->isKept = isKept;
    m_parts->ground = ground;
    s_openContext = ++s_lastContext;
}

Renderer::~Renderer()
{
    if (m_parts->vertexBuffer) {
        glDeleteBuffers(1, &m_parts->vertexBuffer);
        glDeleteBuffers(1, &m_parts->indexBuffer);
    }
    // The shaders in here delete their programs, so this comes while the context still counts as
    // open.
    m_parts.reset();
    s_openContext = 0;
}

void Renderer::begin(Size designSize, Size frameSize, Vec2 frameCorner)
{
    m_parts->now.start(designSize, frameSize, frameCorner);
}

bool Renderer::end()
{
    Parts& parts = *m_parts;
    // Taken now and not when a batch begins, so that a texture changed during the frame counts in
    // the state that gets drawn.
    for (Batch& batch : parts.now.batches)
        batch.textureVersion = batch.texture ? batch.texture->version() : 0;
    if (!parts.isLastThere)
        parts.drawGround();
    const auto places = parts.isLastThere ? changes(parts.last, parts.now) : std::vector{parts.now.stage()};
    if (!places.empty())
        parts.draw(places, 1);
    std::swap(parts.last, parts.now);
    parts.now.forget();
    // Unless the picture is kept, the next frame begins with the ground and the whole stage again.
    parts.isLastThere = parts.isKept;
    return !places.empty();
}

void Renderer::forgetPicture() { m_parts->isLastThere = false; }

Vec2 Renderer::pixelsPerUnit() const { return m_parts->now.pixelsPerUnit(); }

int Renderer::drawCalls() const
{
    const Drawing& drawing = m_parts->now.batches.empty() ? m_parts->last : m_parts->now;
    return int(std::ranges::count(drawing.batches, false, &Batch::startsStencil)); // those only clear
}

int Renderer::quadCount() const { return m_parts->last.quads(); }

void Renderer::picture(const Texture& texture, const TextureArea& area, const Rect& local, const Transform& t,
    Color4 color, Blend blend, bool gray)
{
    if (color == Color4(0, 0, 0, 0)) // faded out
        return;
    Drawing& now = m_parts->now;
    const float x = t.a * local.origin.x + t.c * local.origin.y + t.tx;
    const float y = t.b * local.origin.x + t.d * local.origin.y + t.ty;
    const float rightX = t.a * local.size.width, rightY = t.b * local.size.width;
    const float upX = t.c * local.size.height, upY = t.d * local.size.height;
    Look look{&texture, gray};
    const Rect onStage{{x, y}, {rightX, upY}};
    const bool isUpright = rightY == 0 && upX == 0;
    // Small pictures that continue the running batch skip these checks. A small one may join a
    // batch with a special look but does not start one.
    if (isUpright && (isLarge(onStage) || !now.continues(look))) {
        // A still counts as opaque too: it was drawn over a ground with alpha 1.
        look.isOpaque = blend == Blend::Normal && color.a == 255
            && (texture.isOpaque() || (isLarge(onStage) && m_parts->isStill(texture)));
        look.liesOnPixels = liesOnPixels(texture, area, onStage, now.pixelsPerUnit());
        // The shader for untinted pictures ignores the vertex colour, but an added picture needs
        // the alpha of 0 from there.
        look.isUntinted = color == Color4() && blend == Blend::Normal;
        if (!isLarge(onStage)) // another batch would cost more than it saves
            look = now.continues(look) ? now.batches.back().look : Look{&texture, gray};
        // Has to come before the picture is added, or it would be dropped along with what it
        // hides.
        if (look.isOpaque && now.covers(onStage))
            now.forget();
    }
    if (blend == Blend::Add)
        color = withoutAlpha(color);
    Vertex* v = now.add(look);
    v[0] = {x, y, area.left, area.bottom, color};
    v[1] = {x + rightX, y + rightY, area.right, area.bottom, color};
    v[2] = {x + upX, y + upY, area.left, area.top, color};
    v[3] = {x + rightX + upX, y + rightY + upY, area.right, area.top, color};
}

void Renderer::quad(const Texture& texture, const Vertex (&corners)[4], Blend blend, bool gray)
{
    Vertex* v = m_parts->now.add({&texture, gray});
    for (const Vertex& corner : corners) {
        *v = corner;
        if (blend == Blend::Add)
            v->color.a = 0;
        ++v;
    }
}

void Renderer::triangles(std::span<const Vertex> vertices, Blend blend)
{
    // Between vertices with alpha 255 it stays 255, so nothing needs blending. A single lower one
    // makes all these triangles blend.
    const bool isOpaque = blend == Blend::Normal
        && std::ranges::all_of(vertices, [](const Vertex& vertex) { return vertex.color.a == 255; });
    // One or two vertices left over are ignored: 7 give two triangles.
    for (std::size_t i = 0; i + 2 < vertices.size(); i += 3) {
        Vertex* v = m_parts->now.add({.isOpaque = isOpaque});
        for (std::size_t corner : {0, 1, 2, 2}) { // a quad whose second half is empty
            *v = vertices[i + corner];
            if (blend == Blend::Add)
                v->color.a = 0;
            ++v;
        }
    }
}

void Renderer::pushClip(const Rect& onStage)
{
    Drawing& now = m_parts->now;
    now.clips.push_back(overlap(onStage, now.clip()));
    now.startsBatch = true;
}

void Renderer::popClip()
{
    m_parts->now.clips.pop_back();
    m_parts->now.startsBatch = true;
}

void Renderer::beginStencil(bool inverted, float alphaThreshold)
{
    Drawing& now = m_parts->now;
    const int outer = now.stencils.count;
    if (outer >= Stencils::most)
        logFault("too many stencils inside each other");
    // Each level has its own bit in `inverted`: the second, with outer 1, sets 2. A threshold of 1
    // or more becomes -1, which draws without discarding.
    now.stencils = {outer + 1, true, now.stencils.inverted | unsigned(inverted) << outer,
        alphaThreshold < 1 ? alphaThreshold : -1};
    // This batch only clears the level's bit when it is drawn, so the quads of the shape have to
    // start another.
    now.addBatch({}).startsStencil = true;
    now.startsBatch = true;
}

void Renderer::useStencil()
{
    const Drawing& now = m_parts->now;
    // What a plain stencil cuts can't show beyond its shape, but an inverted one shows outside it,
    // so there the clip stays as it was. A clip is pushed in both cases, because endStencil pops
    // one.
    pushClip(now.stencils.isInverted() ? now.clip() : now.placeOfStencil());
    Stencils& stencils = m_parts->now.stencils;
    stencils = {stencils.count, false, stencils.inverted};
}

void Renderer::endStencil()
{
    Stencils& stencils = m_parts->now.stencils;
    const int outer = stencils.count - 1;
    // beginStencil only adds bits, so this level's must go, or the next stencil at the same depth
    // would be inverted too.
    stencils = {outer, false, stencils.inverted & ~(1u << outer)};
    popClip();
}

} // namespace engine
