#pragma once

#include "stage/Node.h"

namespace engine {

// Shows its children only inside a stencil node, or only outside it.
class ClipNode : public Node {
public:
    static RefPtr<ClipNode> create(RefPtr<Node> stencil = {});

    Node* stencil() const { return m_stencil; }
    void setStencil(RefPtr<Node> stencil);
    void setInverted(bool inverted);
    // 1: the stencil's whole shape; 0: only its pixels with alpha above 0.
    void setAlphaThreshold(float threshold);

    void onEnter() override;
    void onExit() override;
    void visit(Renderer&, const Transform& parentTransform, float opacity) override;

private:
    RefPtr<Node> m_stencil;
    float m_threshold = 1;
    bool m_inverted = false;
};

} // namespace engine
