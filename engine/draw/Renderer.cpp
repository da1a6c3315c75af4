#include "draw/RendererParts.h"

#include "draw/GraphicsContext.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace engine {

namespace {
// Stage units.
bool isLarge(const Rect& onStage) { return onStage.size.width * onStage.size.height > 10'000; }

constexpr int maxQuads = 65536 / 4; // what 16-bit indices reach

// Added pictures take nothing away of what lies below them.
Color4 withoutAlpha(Color4 color)
{
    constexpr auto mask = std::bit_cast<std::uint32_t>(Color4(255, 255, 255, 0));
    return std::bit_cast<Color4>(std::bit_cast<std::uint32_t>(color) & mask);
}

int s_openContext = 0;
int s_lastContext = 0;
} // namespace

int graphicsContext() { return s_openContext; }

void Renderer::Parts::makeBuffers()
{
    glGenBuffers(1, &vertexBuffer);
    glGenBuffers(1, &indexBuffer);
    std::vector<std::uint16_t> indices;
    indices.reserve(maxQuads * 6);
    for (int quad = 0; quad < maxQuads; ++quad)
        for (int corner : {0, 1, 2, 2, 1, 3})
            indices.push_back(std::uint16_t(quad * 4 + corner));
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * 2), indices.data(), GL_STATIC_DRAW);
}

const Shader& Renderer::Parts::shader(const Look& look)
{
    const auto kind = !look.texture ? Shader::Kind::Plain
        : look.isGray               ? Shader::Kind::GrayPicture
        : look.isUntinted           ? Shader::Kind::Picture
                                    : Shader::Kind::TintedPicture;
    const bool cutsOut = alphaThreshold >= 0;
    auto& made = shaders[std::size_t(kind) * 2 + cutsOut];
    if (!made)
        made = std::make_unique<Shader>(kind, cutsOut);
    return *made;
}

Renderer::Renderer()
    : m_parts(std::make_unique<Parts>())
{
    s_openContext = ++s_lastContext;
}

Renderer::~Renderer()
{
    if (m_parts->vertexBuffer) {
        glDeleteBuffers(1, &m_parts->vertexBuffer);
        glDeleteBuffers(1, &m_parts->indexBuffer);
    }
    m_parts.reset();
    s_openContext = 0;
}

void Renderer::begin(Size designSize, Size frameSize)
{
    m_parts->design = designSize;
    m_parts->frame = frameSize;
    m_parts->next = m_parts->vertices.data();
    m_parts->batches.clear();
    m_parts->stencils = 0;
    m_parts->clips.clear();
    m_parts->drawCalls = m_parts->quadCount = 0;
    m_parts->alphaThreshold = -1;

    glViewport(0, 0, int(frameSize.width), int(frameSize.height));
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_STENCIL_TEST);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Renderer::end() { flush(); }

Vec2 Renderer::pixelsPerUnit() const
{
    return {m_parts->frame.width / m_parts->design.width, m_parts->frame.height / m_parts->design.height};
}

int Renderer::drawCalls() const { return m_parts->drawCalls + int(m_parts->batches.size()); }
int Renderer::quadCount() const { return m_parts->quadCount; }

inline Renderer::Vertex* Renderer::add(const Look& look)
{
    Parts& parts = *m_parts;
    if (parts.next == parts.end)
        makeRoom();
    if (parts.batches.empty() || parts.batches.back().look != look) {
        if (look.texture)
            look.texture->prepare();
        parts.batches.push_back({look, RefPtr<const Texture>(look.texture), parts.quads()});
    }
    return std::exchange(parts.next, parts.next + 4);
}

void Renderer::makeRoom()
{
    Parts& parts = *m_parts;
    if (parts.vertices.size() == maxQuads * 4)
        return flush();
    const auto used = parts.next - parts.vertices.data();
    parts.vertices.resize(parts.vertices.size() * 2);
    parts.next = parts.vertices.data() + used;
    parts.end = parts.vertices.data() + parts.vertices.size();
}

// Each of its pixels falls on one pixel of the frame.
bool Renderer::liesOnPixels(const Texture& texture, const TextureArea& area, const Rect& onStage) const
{
    const auto isWhole = [](float value) { return std::abs(value - std::round(value)) < 0.02f; };
    const Vec2 scale = pixelsPerUnit();
    const float width = float(texture.width()), height = float(texture.height());
    return std::abs(onStage.size.width * scale.x - (area.right - area.left) * width) < 0.02f
        && std::abs(onStage.size.height * scale.y - (area.bottom - area.top) * height) < 0.02f
        && isWhole(onStage.left() * scale.x) && isWhole(onStage.bottom() * scale.y)
        && isWhole(area.left * width) && isWhole(area.top * height);
}

bool Renderer::continues(const Look& look) const
{
    return !m_parts->batches.empty() && m_parts->batches.back().look.serves(look);
}

bool Renderer::coversAll(const Rect& onStage) const
{
    const Size& stage = m_parts->design;
    return m_parts->stencils == 0 && m_parts->clips.empty() && onStage.left() <= 0 && onStage.bottom() <= 0
        && onStage.right() >= stage.width && onStage.top() >= stage.height;
}

void Renderer::picture(const Texture& texture, const TextureArea& area, const Rect& local, const Transform& t,
    Color4 color, Blend blend, bool gray)
{
    const float x = t.a * local.origin.x + t.c * local.origin.y + t.tx;
    const float y = t.b * local.origin.x + t.d * local.origin.y + t.ty;
    const float rightX = t.a * local.size.width, rightY = t.b * local.size.width;
    const float upX = t.c * local.size.height, upY = t.d * local.size.height;
    Look look{&texture, gray};
    const Rect onStage{{x, y}, {rightX, upY}};
    const bool isUpright = rightY == 0 && upX == 0;
    if (isUpright && (isLarge(onStage) || !continues(look))) {
        look.isOpaque = blend == Blend::Normal && color.a == 255 && texture.isOpaque();
        look.liesOnPixels = liesOnPixels(texture, area, onStage);
        look.isUntinted = color == Color4() && blend == Blend::Normal;
        if (!isLarge(onStage)) // another batch would cost more than it saves
            look = continues(look) ? m_parts->batches.back().look : Look{&texture, gray};
        if (look.isOpaque && coversAll(onStage))
            forget();
    }
    if (blend == Blend::Add)
        color = withoutAlpha(color);
    Vertex* v = add(look);
    v[0] = {x, y, area.left, area.bottom, color};
    v[1] = {x + rightX, y + rightY, area.right, area.bottom, color};
    v[2] = {x + upX, y + upY, area.left, area.top, color};
    v[3] = {x + rightX + upX, y + rightY + upY, area.right, area.top, color};
}

void Renderer::quad(const Texture& texture, const Vertex (&corners)[4], Blend blend, bool gray)
{
    Vertex* v = add({&texture, gray});
    for (const Vertex& corner : corners) {
        *v = corner;
        if (blend == Blend::Add)
            v->color.a = 0;
        ++v;
    }
}

void Renderer::triangles(std::span<const Vertex> vertices, Blend blend)
{
    const bool isOpaque = blend == Blend::Normal
        && std::ranges::all_of(vertices, [](const Vertex& vertex) { return vertex.color.a == 255; });
    for (std::size_t i = 0; i + 2 < vertices.size(); i += 3) {
        Vertex* v = add({.isOpaque = isOpaque});
        for (std::size_t corner : {0, 1, 2, 2}) { // a quad whose second half is empty
            *v = vertices[i + corner];
            if (blend == Blend::Add)
                v->color.a = 0;
            ++v;
        }
    }
}

void Renderer::forget()
{
    m_parts->next = m_parts->vertices.data();
    m_parts->batches.clear();
}

void Renderer::flush()
{
    Parts& parts = *m_parts;
    if (const int quads = parts.quads()) {
        if (!parts.vertexBuffer)
            parts.makeBuffers();
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, parts.indexBuffer);
        glBindBuffer(GL_ARRAY_BUFFER, parts.vertexBuffer);
        glBufferData(
            GL_ARRAY_BUFFER, GLsizeiptr(quads * 4 * sizeof(Vertex)), parts.vertices.data(), GL_STREAM_DRAW);
        Shader::readVertices();
        for (std::size_t i = 0; i < parts.batches.size(); ++i) {
            const bool isLast = i + 1 == parts.batches.size();
            parts.draw(parts.batches[i], isLast ? quads : parts.batches[i + 1].firstQuad);
        }
        parts.drawCalls += int(parts.batches.size());
        parts.quadCount += quads;
    }
    forget();
}

void Renderer::Parts::draw(const Batch& batch, int endQuad)
{
    const Look& look = batch.look;
    if (look.texture) {
        glBindTexture(GL_TEXTURE_2D, look.texture->glName());
        const GLint filter = look.liesOnPixels ? GL_NEAREST : GL_LINEAR;
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    }
    (look.isOpaque ? glDisable : glEnable)(GL_BLEND);
    shader(look).use(design, alphaThreshold);
    const std::size_t firstIndex = std::size_t(batch.firstQuad) * 6;
    glDrawElements(GL_TRIANGLES, (endQuad - batch.firstQuad) * 6, GL_UNSIGNED_SHORT,
        reinterpret_cast<const void*>(firstIndex * sizeof(std::uint16_t)));
}

} // namespace engine
