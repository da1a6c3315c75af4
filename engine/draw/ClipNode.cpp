/*
 * Draws its children cut by the shape of another node. That stencil is held beside the children,
 * so enter and exit are passed on to it by hand. On a visit its shape is drawn first, then the
 * children, between useStencil and endStencil.
 */
#include "draw/ClipNode.h"

#include "draw/Renderer.h"

namespace engine {

RefPtr<ClipNode> ClipNode::create(RefPtr<Node> stencil)
{
    auto node = createObject<ClipNode>();
    if (node)
        node->setStencil(std::move(stencil));
    return node;
}

void ClipNode::setStencil(RefPtr<Node> stencil)
{
    // The old stencil leaves before the new one enters; off the stage neither call is due, since
    // onEnter makes up for it later.
    if (m_stencil && isOnStage())
        m_stencil->onExit();
    m_stencil = std::move(stencil);
    if (m_stencil && isOnStage())
        m_stencil->onEnter();
    changed();
}

void ClipNode::setInverted(bool inverted)
{
    m_inverted = inverted;
    changed();
}

void ClipNode::setAlphaThreshold(float threshold)
{
    m_threshold = threshold;
    changed();
}

// The stencil is no child, yet it may move.
void ClipNode::onEnter()
{
    Node::onEnter();
    if (m_stencil)
        m_stencil->onEnter();
}

void ClipNode::onExit()
{
    if (m_stencil)
        m_stencil->onExit();
    Node::onExit();
}

void ClipNode::visit(Renderer& renderer, const Transform& parentTransform, float opacity)
{
    if (!m_stencil || !isVisible())
        return Node::visit(renderer, parentTransform, opacity);
    renderer.beginStencil(m_inverted, m_threshold);
    // Placed like a child, but at full opacity.
    m_stencil->visit(renderer, parentTransform * transform(), 1);
    renderer.useStencil();
    Node::visit(renderer, parentTransform, opacity);
    renderer.endStencil();
}

} // namespace engine
