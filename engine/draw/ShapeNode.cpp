/*
 * Collects polygons in a list and, at each draw, turns them into triangles in stage coordinates,
 * which go to the renderer in one call. Drawing leaves the list as it is. The triangles follow the
 * order of adding, and a polygon's border comes right after its fill.
 */
#include "draw/ShapeNode.h"

#include "draw/Renderer.h"

namespace engine {

RefPtr<ShapeNode> ShapeNode::create() { return createObject<ShapeNode>(); }

void ShapeNode::polygon(std::vector<Vec2> points, Color4 fill, float borderWidth, Color4 border)
{
    if (points.size() < 3)
        return;
    m_polygons.push_back({std::move(points), fill, borderWidth, border});
    changed();
}

void ShapeNode::rectangle(const Rect& rect, Color4 fill)
{
    polygon(
        {rect.origin, {rect.right(), rect.bottom()}, {rect.right(), rect.top()}, {rect.left(), rect.top()}},
        fill);
}

void ShapeNode::clear()
{
    m_polygons.clear();
    changed();
}

void ShapeNode::draw(Renderer& renderer, const Transform& stageTransform, float opacity)
{
    std::vector<Renderer::Vertex> triangles;
    const auto add = [&](std::initializer_list<Vec2> points, Color4 color) {
        for (const Vec2 point : points) {
            const Vec2 p = stageTransform.apply(point);
            triangles.push_back({p.x, p.y, 0, 0, premultiplied(color, opacity)});
        }
    };
    for (const auto& [points, fill, borderWidth, border] : m_polygons) {
        // A fan around the first point: a rectangle gives 0 1 2 and 0 2 3. The whole outline must
        // be visible from that point.
        for (std::size_t i = 2; i < points.size(); ++i)
            add({points[0], points[i - 1], points[i]}, fill);
        for (std::size_t i = 0; borderWidth > 0 && i < points.size(); ++i) {
            const Vec2 from = points[i], to = points[(i + 1) % points.size()];
            // For width 4 and an edge from (0, 0) to (10, 0), along is (2, 0) and across (0, 2):
            // the strip reaches from (-2, -2) to (12, 2). The minimum keeps two equal points from
            // dividing by zero.
            const Vec2 along = (to - from) * (borderWidth / 2 / std::max(from.distance(to), 0.001f));
            const Vec2 across{-along.y, along.x};
            const Vec2 start = from - along, end = to + along; // half a width further: the corners are filled
            add({start - across, end - across, start + across}, border);
            add({start + across, end - across, end + across}, border);
        }
    }
    renderer.triangles(triangles);
}

} // namespace engine
