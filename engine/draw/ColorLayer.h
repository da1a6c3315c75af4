#pragma once

#include "stage/Layer.h"

namespace engine {

// A layer filled with one colour. The fill's own alpha does not reach the children.
class ColorLayer : public Layer {
public:
    static RefPtr<ColorLayer> create(Color4 fill);
    static RefPtr<ColorLayer> create(Color4 fill, Size size);

    Color4 fill() const { return m_fill; }
    void setFill(Color4 fill);

    void draw(Renderer&, const Transform& stageTransform, float opacity) override;

private:
    Color4 m_fill{0, 0, 0, 255};
};

} // namespace engine
