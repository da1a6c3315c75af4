#pragma once

#include "draw/Texture.h"
#include "stage/Node.h"

namespace engine {

// Stands for all that lies below it, as that was when this was first seen: many layers that cost no more than
// one picture. Nothing moves there any more.
class StillNode : public Node {
public:
    void onExit() override;
    void draw(Renderer&, const Transform& stageTransform, float opacity) override;

private:
    RefPtr<Texture> m_picture;
};

} // namespace engine
