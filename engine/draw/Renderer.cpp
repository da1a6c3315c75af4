#include "draw/Renderer.h"

#include "base/Log.h"
#include "draw/GraphicsContext.h"
#include "draw/Shader.h"

#include <GLES2/gl2.h>
#include <bit>

namespace engine {

namespace {
constexpr int maxTextures = 8;
constexpr int maxQuads = 65536 / 4; // what 16-bit indices reach
constexpr int maxStencils = 8; // one bit of the stencil buffer each
// Beside its slot, a vertex tells how to draw: slot + `grayFrom`, or no texture at all.
constexpr float grayFrom = maxTextures;
constexpr float noTexture = maxTextures * 2;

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
    if (slot == parts.textureCount)
        parts.textures[parts.textureCount++] = RefPtr<const Texture>(&texture);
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

void Renderer::pushClip(const Rect& onStage)
{
    flush();
    Rect clip = onStage;
    if (!m_parts->clips.empty()) {
        const Rect& outer = m_parts->clips.back();
        clip.origin = {std::max(onStage.left(), outer.left()), std::max(onStage.bottom(), outer.bottom())};
        clip.size = {std::max(0.0f, std::min(onStage.right(), outer.right()) - clip.left()),
            std::max(0.0f, std::min(onStage.top(), outer.top()) - clip.bottom())};
    }
    m_parts->clips.push_back(clip);
    applyClip();
}

void Renderer::popClip()
{
    flush();
    m_parts->clips.pop_back();
    applyClip();
}

void Renderer::applyClip()
{
    if (m_parts->clips.empty()) {
        glDisable(GL_SCISSOR_TEST);
        return;
    }
    const Rect& clip = m_parts->clips.back();
    const Vec2 scale = pixelsPerUnit();
    const int left = int(std::lround(clip.left() * scale.x)),
              right = int(std::lround(clip.right() * scale.x));
    const int bottom = int(std::lround(clip.bottom() * scale.y)),
              top = int(std::lround(clip.top() * scale.y));
    glEnable(GL_SCISSOR_TEST);
    glScissor(left, bottom, right - left, top - bottom);
}

// Each nested stencil owns one bit: set where its children may show. They show where all bits are set.
void Renderer::beginStencil(bool inverted, float alphaThreshold)
{
    flush();
    if (++m_parts->stencils > maxStencils) {
        logFault("too many stencils inside each other");
        return;
    }
    const GLuint bit = 1u << (m_parts->stencils - 1);
    glEnable(GL_STENCIL_TEST);
    glStencilMask(bit);
    glClearStencil(inverted ? 0xff : 0);
    glClear(GL_STENCIL_BUFFER_BIT);
    glStencilFunc(GL_ALWAYS, inverted ? 0 : 0xff, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    m_parts->alphaThreshold = alphaThreshold < 1 ? alphaThreshold : -1;
}

void Renderer::useStencil()
{
    flush();
    m_parts->alphaThreshold = -1;
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    applyStencil();
}

void Renderer::endStencil()
{
    flush();
    --m_parts->stencils;
    applyStencil();
}

void Renderer::applyStencil()
{
    const int count = std::min(m_parts->stencils, maxStencils);
    if (count == 0) {
        glDisable(GL_STENCIL_TEST);
        return;
    }
    const GLuint all = (1u << count) - 1;
    glStencilMask(0);
    glStencilFunc(GL_EQUAL, GLint(all), all);
}

} // namespace engine
