#include "draw/RendererParts.h"

#include "draw/GraphicsContext.h"

#include <bit>

namespace engine {

namespace {
constexpr int maxQuads = 65536 / 4; // what 16-bit indices reach
// Beside its slot, a vertex tells how to draw: slot + `grayFrom`, or no texture at all.
constexpr float grayFrom = Renderer::maxTextures;
constexpr float noTexture = Renderer::maxTextures * 2;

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

// One for up to 1, 2, 4 and 8 textures: without a graphics card each texture that a shader knows costs time.
const Shader& Renderer::Parts::shader()
{
    const int index = textureCount <= 1 ? 0 : textureCount == 2 ? 1 : textureCount <= 4 ? 2 : 3;
    if (!shaders[index])
        shaders[index] = std::make_unique<Shader>(1 << index, int(grayFrom), int(noTexture));
    return *shaders[index];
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
    m_parts->textureCount = m_parts->stencils = 0;
    m_parts->lastTexture = nullptr;
    m_parts->clips.clear();
    m_parts->drawCalls = m_parts->quadCount = 0;
    m_parts->alphaThreshold = -1;

    glViewport(0, 0, int(frameSize.width), int(frameSize.height));
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_STENCIL_TEST);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Renderer::end()
{
    flush();
    m_parts->textures = {};
}

Vec2 Renderer::pixelsPerUnit() const
{
    return {m_parts->frame.width / m_parts->design.width, m_parts->frame.height / m_parts->design.height};
}

int Renderer::drawCalls() const { return m_parts->drawCalls; }
int Renderer::quadCount() const { return m_parts->quadCount; }

float Renderer::slotOf(const Texture& texture)
{
    Parts& parts = *m_parts;
    if (parts.lastTexture == &texture)
        return parts.lastSlot;
    int slot = 0;
    while (slot < parts.textureCount && parts.textures[slot] != &texture)
        ++slot;
    if (slot == maxTextures) {
        flush();
        slot = 0;
    }
    if (slot == parts.textureCount) {
        texture.prepare();
        parts.textures[parts.textureCount++] = RefPtr<const Texture>(&texture);
    }
    parts.lastTexture = &texture;
    return parts.lastSlot = float(slot);
}

// May start a new batch, as a ninth texture may: whoever adds a quad asks for room, then the slot, then
// `add`.
inline void Renderer::reserve()
{
    if (m_parts->next == m_parts->end)
        makeRoom();
}

inline Renderer::Vertex* Renderer::add() { return std::exchange(m_parts->next, m_parts->next + 4); }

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

void Renderer::picture(const Texture& texture, const TextureArea& area, const Rect& local, const Transform& t,
    Color4 color, Blend blend, bool gray)
{
    reserve();
    const float slot = slotOf(texture) + (gray ? grayFrom : 0);
    Vertex* v = add();
    if (blend == Blend::Add)
        color = withoutAlpha(color);
    const float x = t.a * local.origin.x + t.c * local.origin.y + t.tx;
    const float y = t.b * local.origin.x + t.d * local.origin.y + t.ty;
    const float rightX = t.a * local.size.width, rightY = t.b * local.size.width;
    const float upX = t.c * local.size.height, upY = t.d * local.size.height;
    v[0] = {x, y, area.left, area.bottom, color, slot};
    v[1] = {x + rightX, y + rightY, area.right, area.bottom, color, slot};
    v[2] = {x + upX, y + upY, area.left, area.top, color, slot};
    v[3] = {x + rightX + upX, y + rightY + upY, area.right, area.top, color, slot};
}

void Renderer::quad(const Texture& texture, const Vertex (&corners)[4], Blend blend, bool gray)
{
    reserve();
    const float slot = slotOf(texture) + (gray ? grayFrom : 0);
    Vertex* v = add();
    for (const Vertex& corner : corners) {
        *v = corner;
        v->texture = slot;
        if (blend == Blend::Add)
            v->color.a = 0;
        ++v;
    }
}

void Renderer::triangles(std::span<const Vertex> vertices, Blend blend)
{
    for (std::size_t i = 0; i + 2 < vertices.size(); i += 3) {
        reserve();
        Vertex* v = add();
        for (std::size_t corner : {0, 1, 2, 2}) { // a quad whose second half is empty
            *v = vertices[i + corner];
            v->texture = noTexture;
            if (blend == Blend::Add)
                v->color.a = 0;
            ++v;
        }
    }
}

void Renderer::flush()
{
    Parts& parts = *m_parts;
    const int quads = int(parts.next - parts.vertices.data()) / 4;
    if (quads > 0) {
        if (!parts.vertexBuffer)
            parts.makeBuffers();
        for (int slot = 0; slot < parts.textureCount; ++slot) {
            glActiveTexture(GL_TEXTURE0 + GLenum(slot)); // first: `glName` may bind it to upload it
            glBindTexture(GL_TEXTURE_2D, parts.textures[slot]->glName());
        }
        glActiveTexture(GL_TEXTURE0);
        glBindBuffer(GL_ARRAY_BUFFER, parts.vertexBuffer);
        glBufferData(
            GL_ARRAY_BUFFER, GLsizeiptr(quads * 4 * sizeof(Vertex)), parts.vertices.data(), GL_STREAM_DRAW);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, parts.indexBuffer);
        parts.shader().use(parts.design, parts.alphaThreshold);
        glDrawElements(GL_TRIANGLES, quads * 6, GL_UNSIGNED_SHORT, nullptr);
        ++parts.drawCalls;
        parts.quadCount += quads;
    }
    parts.next = parts.vertices.data();
    parts.textureCount = 0;
    parts.lastTexture = nullptr;
}

} // namespace engine
