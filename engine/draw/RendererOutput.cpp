/*
 * Turns a collected Drawing into calls to the graphics card. Vertices are uploaded once; then each
 * place is cleared and gone through batch by batch, cut to where the batch can show. Stencil
 * state, shader, filter and blending are set anew for a batch, as the state of the one before
 * stays behind. Buffers and shaders are made when first needed and kept in Parts.
 */
#include "draw/RendererParts.h"

#include <cmath>

namespace engine {

static constexpr int maxQuads = 65536 / 4; // what 16-bit indices reach

void Renderer::Parts::makeBuffers()
{
    glGenBuffers(1, &vertexBuffer);
    glGenBuffers(1, &indexBuffer);
    std::vector<std::uint16_t> indices;
    indices.reserve(maxQuads * 6);
    // Quad 1 gives 4, 5, 6, 6, 5, 7. The last quad ends at 65535, the highest index that 16 bits
    // hold.
    for (int quad = 0; quad < maxQuads; ++quad)
        for (int corner : {0, 1, 2, 2, 1, 3})
            indices.push_back(std::uint16_t(quad * 4 + corner));
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * 2), indices.data(), GL_STATIC_DRAW);
}

const Shader& Renderer::Parts::shader(const Look& look, bool cutsOut)
{
    const auto kind = !look.texture ? Shader::Kind::Plain
        : look.isGray               ? Shader::Kind::GrayPicture
        : look.isUntinted           ? Shader::Kind::Picture
                                    : Shader::Kind::TintedPicture;
    // Four kinds, each with and without discarding, fill the eight places.
    auto& made = shaders[std::size_t(kind) * 2 + cutsOut];
    if (!made)
        made = std::make_unique<Shader>(kind, cutsOut);
    return *made;
}

void Renderer::Parts::drawGround()
{
    // The ground also lies beside the picture, so no scissor may hold back this clear. Drawing
    // turns it on again.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(float(ground.r) / 255, float(ground.g) / 255, float(ground.b) / 255, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Renderer::Parts::draw(const std::vector<Rect>& places, float opacity)
{
    glViewport(int(now.corner.x), int(now.corner.y), int(now.frame.width), int(now.frame.height));
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glEnable(GL_SCISSOR_TEST);
    // Colours are premultiplied. A source alpha of 0 keeps all that lies below, so the same
    // function serves added pictures.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glClearColor(0, 0, 0, opacity);
    if (now.quads() > 0) {
        if (!vertexBuffer)
            makeBuffers();
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
        glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
        glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(now.quads() * 4 * sizeof(Vertex)), now.vertices.data(),
            GL_STREAM_DRAW);
    }
    for (const Rect& place : places)
        draw(overlap(now.withEdges(place), now.stage()));
}

// All that shows there.
void Renderer::Parts::draw(const Rect& place)
{
    cut(place);
    glClear(GL_COLOR_BUFFER_BIT);
    for (std::size_t i = 0; i < now.batches.size(); ++i) {
        const Batch& batch = now.batches[i];
        const Rect seen = overlap(batch.clip, place);
        if (areaOf(seen) <= 0)
            continue;
        int first = batch.firstQuad, end = now.endOf(i);
        // Quads are trimmed from the two ends only: if just 12 and 17 of 10 to 19 meet the place,
        // 12 to 17 are drawn and the scissor drops what falls outside.
        while (first < end && !now.placeOf(first).meets(seen))
            ++first;
        while (first < end && !now.placeOf(end - 1).meets(seen))
            --end;
        if (first == end && !batch.startsStencil)
            continue;
        cut(seen);
        // Has to come before the clear below, as the stencil mask set here limits that to the
        // batch's own level.
        apply(batch.stencils);
        if (batch.startsStencil) {
            glClearStencil(batch.stencils.isInverted() ? 0xff : 0);
            glClear(GL_STENCIL_BUFFER_BIT);
        } else {
            draw(batch, first, end);
        }
    }
    // glClear obeys the colour mask, so colours must be on again before the next place is cleared.
    apply({});
}

void Renderer::Parts::draw(const Batch& batch, int firstQuad, int endQuad)
{
    const Look& look = batch.look;
    if (look.texture) {
        glBindTexture(GL_TEXTURE_2D, look.texture->glName());
        // The filter is stored with the texture, and another batch may draw the same one
        // differently, so it is set each time.
        const GLint filter = look.liesOnPixels ? GL_NEAREST : GL_LINEAR;
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    }
    (look.isOpaque ? glDisable : glEnable)(GL_BLEND);
    const float threshold = batch.stencils.alphaThreshold;
    shader(look, threshold >= 0).use(now.design, threshold);
    // The indices start at 0 in each round and the vertex pointers move instead: 20000 quads are
    // drawn as 16384 and then 3616.
    for (; firstQuad < endQuad; firstQuad += maxQuads) {
        Shader::readVertices(std::size_t(firstQuad) * 4);
        const int count = std::min(endQuad - firstQuad, maxQuads);
        glDrawElements(GL_TRIANGLES, count * 6, GL_UNSIGNED_SHORT, nullptr);
    }
}

void Renderer::Parts::cut(const Rect& place)
{
    const Vec2 scale = now.pixelsPerUnit();
    // Edges are rounded, not sizes: at 1.5 pixels a unit, places from 0 to 3 and from 3 to 5 both
    // put their common edge at 5, without gap or overlap.
    const int left = int(std::lround(place.left() * scale.x)),
              right = int(std::lround(place.right() * scale.x));
    const int bottom = int(std::lround(place.bottom() * scale.y)),
              top = int(std::lround(place.top() * scale.y));
    glScissor(left + int(now.corner.x), bottom + int(now.corner.y), right - left, top - bottom);
}

void Renderer::Parts::apply(const Stencils& stencils)
{
    const int count = std::min(stencils.count, Stencils::most);
    const GLuint all = (1u << count) - 1;
    const GLboolean isPicture = !stencils.isShape;
    glColorMask(isPicture, isPicture, isPicture, isPicture);
    (count ? glEnable : glDisable)(GL_STENCIL_TEST);
    if (isPicture) {
        glStencilMask(0);
        glStencilFunc(GL_EQUAL, GLint(all), all);
    } else {
        // A shape passes everywhere and writes only its own level's bit: 1, or 0 if inverted. The
        // outer levels still cut the content, which tests all bits.
        glStencilMask(1u << (count - 1));
        glStencilFunc(GL_ALWAYS, stencils.isInverted() ? 0 : 0xff, 0xff);
        glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    }
}

} // namespace engine
