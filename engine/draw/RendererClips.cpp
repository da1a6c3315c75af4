/*
 * Applies clips and stencils to the graphics card at once, as scissor rectangle and stencil test.
 * Each change flushes first, so that what was collected under the old state is drawn with it. A
 * stencil's shape goes into its bit with colours off; useStencil then turns them on and tests the
 * bits, and endStencil returns to the outer levels.
 */
#include "base/Log.h"
#include "draw/RendererParts.h"

namespace engine {

static constexpr int maxStencils = 8; // one bit of the stencil buffer each

void Renderer::pushClip(const Rect& onStage)
{
    flush();
    Rect clip = onStage;
    if (!m_parts->clips.empty()) {
        const Rect& outer = m_parts->clips.back();
        clip.origin = {std::max(onStage.left(), outer.left()), std::max(onStage.bottom(), outer.bottom())};
        // Rectangles that don't meet give a size of 0, not a negative one, which glScissor
        // refuses.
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
    // Edges are rounded, not sizes, so clips that share an edge meet on the same pixel.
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
    // Confines both the clear and the shape to this bit, so those of the outer stencils survive.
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
    // Two levels give 3: a pixel shows where both bits are set. What an ended inner stencil left
    // behind lies outside this mask.
    const GLuint all = (1u << count) - 1;
    glEnable(GL_STENCIL_TEST);
    glStencilMask(0);
    glStencilFunc(GL_EQUAL, GLint(all), all);
}

} // namespace engine
