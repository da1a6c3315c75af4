#include "draw/StillNode.h"

#include "draw/Renderer.h"

namespace engine {

void StillNode::onExit()
{
    Node::onExit();
    m_picture.reset();
}

void StillNode::draw(Renderer& renderer, const Transform&, float) { renderer.flatten(m_picture); }

} // namespace engine
