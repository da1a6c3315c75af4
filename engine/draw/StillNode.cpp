/*
 * Has the renderer paint a picture at the first draw on stage and shows it until the node leaves
 * or the size in pixels changes.
 */
#include "draw/StillNode.h"

#include "draw/Renderer.h"
#include "stage/Stage.h"

namespace engine {

void StillNode::onExit()
{
    Node::onExit();
    // Back on stage, the next draw paints a new picture.
    m_picture.reset();
}

void StillNode::draw(Renderer& renderer, const Transform&, float)
{
    if (!isOnStage())
        return; // what has left fades away over what lies below
    const Size stage = Stage::get().designSize();
    const Vec2 scale = renderer.pixelsPerUnit();
    // 800 x 600 units at 1.5 pixels each make 1200 x 900; rounding keeps 1199.9999 from becoming
    // 1199.
    const Size pixels{std::round(stage.width * scale.x), std::round(stage.height * scale.y)};
    if (!m_picture || m_picture->width() != int(pixels.width) || m_picture->height() != int(pixels.height))
        m_picture = renderer.paint(stage, pixels, {});
    constexpr TextureArea lowestRowFirst{0, 1, 1, 0};
    if (m_picture)
        renderer.picture(*m_picture, lowestRowFirst, {{}, stage}, {}, Color4());
}

} // namespace engine
