/*
 * Draws into textures instead of the frame. A Target redirects drawing for as long as it lives.
 * With content, paint collects it in a fresh Drawing, draws that and puts the outer one back;
 * without, takeStill draws what the current frame has collected so far, which stays collected.
 */
#include "draw/RendererParts.h"

namespace engine {

namespace {
// Where drawing goes while it lives: a texture with the stencil that clips need.
class Target {
public:
    explicit Target(const Texture& texture)
    {
        // Put back in the destructor, as drawing may already go somewhere else than to the window.
        glGetIntegerv(GL_FRAMEBUFFER_BINDING, &m_before);
        glGenRenderbuffers(1, &m_stencil);
        glBindRenderbuffer(GL_RENDERBUFFER, m_stencil);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_STENCIL_INDEX8, texture.width(), texture.height());
        glGenFramebuffers(1, &m_target);
        glBindFramebuffer(GL_FRAMEBUFFER, m_target);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture.glName(), 0);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, m_stencil);
    }
    ~Target()
    {
        glBindFramebuffer(GL_FRAMEBUFFER, GLuint(m_before));
        glDeleteFramebuffers(1, &m_target);
        glDeleteRenderbuffers(1, &m_stencil);
    }
    Target(const Target&) = delete;

    // Asks about the framebuffer bound now, so it is valid only while this Target is the
    // innermost.
    bool isReady() const { return glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE; }

private:
    GLint m_before = 0;
    GLuint m_target = 0;
    GLuint m_stencil = 0;
};
} // namespace

RefPtr<Texture> Renderer::Parts::takeStill()
{
    const auto still = Texture::createBlank(int(now.frame.width), int(now.frame.height));
    const Target target(*still);
    if (!target.isReady())
        return {};
    // The texture has no window around it, so the picture starts at 0, 0 there.
    const Vec2 corner = std::exchange(now.corner, {}); // in its window
    draw({now.stage()}, 1);
    now.corner = corner;
    std::erase_if(stills, [](const auto& known) { return !known.get(); });
    stills.emplace_back(still);
    return still;
}

RefPtr<Texture> Renderer::paint(
    Size design, Size pixels, const std::function<void()>& content, const std::function<void()>& drawn)
{
    if (pixels.width < 1 || pixels.height < 1)
        return {};
    Parts& parts = *m_parts;
    if (!content) // what lies below
        return parts.takeStill();
    Drawing outer = std::exchange(parts.now, {});
    parts.now.start(design, pixels);
    // Runs before the target is bound, so a paint called inside it is done with its own by then.
    content();
    auto texture = Texture::createBlank(int(pixels.width), int(pixels.height));
    if (const Target target(*texture); target.isReady()) {
        // 0 clears to transparent, where a still is cleared to opaque black.
        parts.draw({parts.now.stage()}, 0);
        if (drawn)
            drawn();
    } else {
        texture = {};
    }
    parts.now = std::move(outer);
    return texture;
}

} // namespace engine
