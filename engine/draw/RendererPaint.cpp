#include "draw/RendererParts.h"

namespace engine {

namespace {
// Where drawing goes while it lives: a texture with the stencil that clips need.
class Target {
public:
    explicit Target(const Texture& texture)
    {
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

    bool isReady() const { return glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE; }

private:
    GLint m_before = 0;
    GLuint m_target = 0;
    GLuint m_stencil = 0;
};
} // namespace

RefPtr<Texture> Renderer::paint(Size design, Size pixels, const std::function<void()>& content)
{
    if (pixels.width < 1 || pixels.height < 1)
        return {};
    flush();
    const auto texture = Texture::createBlank(int(pixels.width), int(pixels.height));
    Parts& parts = *m_parts;
    const Size outerDesign = std::exchange(parts.design, design),
               outerFrame = std::exchange(parts.frame, pixels);
    const auto outerClips = std::exchange(parts.clips, {});
    const int outerStencils = std::exchange(parts.stencils, 0);
    const auto look = [this] {
        glViewport(0, 0, int(m_parts->frame.width), int(m_parts->frame.height));
        applyClip();
        applyStencil();
    };
    bool isReady;
    {
        const Target target(*texture);
        isReady = target.isReady();
        if (isReady) {
            look();
            glClearColor(0, 0, 0, 0);
            glClear(GL_COLOR_BUFFER_BIT);
            content();
            flush();
        }
    }
    parts.design = outerDesign;
    parts.frame = outerFrame;
    parts.clips = outerClips;
    parts.stencils = outerStencils;
    look();
    return isReady ? texture : RefPtr<Texture>();
}

} // namespace engine
