/*
 * Draws a rectangle of the layer's size in one colour, as two triangles whose corners are already
 * moved to the stage. A change of the fill is reported through changed().
 */
#include "draw/ColorLayer.h"

#include "draw/Renderer.h"

namespace engine {

RefPtr<ColorLayer> ColorLayer::create(Color4 fill)
{
    auto layer = createObject<ColorLayer>();
    if (layer)
        layer->setFill(fill);
    return layer;
}

RefPtr<ColorLayer> ColorLayer::create(Color4 fill, Size size)
{
    auto layer = create(fill);
    if (layer)
        layer->setSize(size);
    return layer;
}

void ColorLayer::setFill(Color4 fill)
{
    m_fill = fill;
    changed();
}

void ColorLayer::draw(Renderer& renderer, const Transform& stageTransform, float opacity)
{
    // Only the fill's own alpha counts here; an opacity of 0 still passes on triangles.
    if (m_fill.a == 0)
        return;
    const Color4 color = premultiplied(m_fill, opacity);
    const auto corner = [&](float x, float y) {
        const Vec2 p = stageTransform.apply({x, y});
        return Renderer::Vertex{p.x, p.y, 0, 0, color};
    };
    const Renderer::Vertex lowerLeft = corner(0, 0), upperRight = corner(size().width, size().height),
                           lowerRight = corner(size().width, 0), upperLeft = corner(0, size().height);
    // Both triangles run the same way round and share the diagonal from lower right to upper left.
    const Renderer::Vertex triangles[] = {
        lowerLeft, lowerRight, upperLeft, upperLeft, lowerRight, upperRight};
    renderer.triangles(triangles);
}

} // namespace engine
