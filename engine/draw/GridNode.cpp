/*
 * Paints the children into a picture and shows it through a grid of movable points, one quad for
 * each cell. Without points the node draws its children directly. Points lie row by row, with one
 * more in each direction than there are cells, and lightAt, the corners and the cells all count on
 * that order.
 */
#include "draw/GridNode.h"

#include "draw/Renderer.h"

#include <algorithm>

namespace engine {

RefPtr<GridNode> GridNode::create(Size size, int columns, int rows)
{
    auto node = createObject<GridNode>();
    node->setSize(size);
    // At least one cell each way, as these numbers are divided by.
    node->m_columns = std::max(columns, 1);
    node->m_rows = std::max(rows, 1);
    return node;
}

void GridNode::bend(const std::function<Point(Vec2)>& place)
{
    // With 2 columns and 1 row this makes 6 points. They are worked out from the present size and
    // stay as they are until the next bend or flatten.
    m_points.clear();
    for (int row = 0; row <= m_rows; ++row)
        for (int column = 0; column <= m_columns; ++column)
            m_points.push_back(place({size().width * float(column) / float(m_columns),
                size().height * float(row) / float(m_rows)}));
    changed();
}

void GridNode::flatten()
{
    m_points.clear();
    changed();
}

// What turns away from the player looks smaller, and lies in the shade.
Color3 GridNode::lightAt(int index) const
{
    constexpr float shade = 0.35f;
    const int above = m_columns + 1, column = index % above, row = index / above;
    // The way to the next point, taken as the mean of both sides inside the grid and from the one
    // neighbour at its edge.
    const auto way = [&](int step, bool hasBefore, bool hasAfter) {
        const Point &from = m_points[std::size_t(index - (hasBefore ? step : 0))],
                    &to = m_points[std::size_t(index + (hasAfter ? step : 0))];
        return Vec2{to.x - from.x, to.y - from.y} * (hasBefore && hasAfter ? 0.5f : 1.0f);
    };
    const Vec2 along = way(1, column > 0, column < m_columns), up = way(above, row > 0, row < m_rows);
    const float cell = size().width / float(m_columns) * size().height / float(m_rows);
    // The cross product is the area the cell covers as seen from the front, here as a share of its
    // area at rest. A flat cell gives 1 and light 255, one seen edge-on 0 and light 166. Stretched
    // cells are held at 1.
    const float seen = std::min(std::abs(along.x * up.y - along.y * up.x) / cell, 1.0f);
    const auto light = std::uint8_t(std::lround(255 * (1 - shade * (1 - seen))));
    return {light, light, light};
}

void GridNode::visit(Renderer& renderer, const Transform& parentTransform, float opacity)
{
    if (m_points.empty() || !isVisible())
        return Node::visit(renderer, parentTransform, opacity);
    const Vec2 scale = renderer.pixelsPerUnit();
    // The inverse cancels the node's own transform, so the children are painted in its own units;
    // transform and opacity are applied later, to the quads.
    const auto picture =
        renderer.paint(size(), {std::ceil(size().width * scale.x), std::ceil(size().height * scale.y)},
            [&] { Node::visit(renderer, transform().inverse(), 1); });
    if (!picture)
        return;

    // What comes nearer grows, seen from above the middle.
    constexpr float eye = 1100;
    const Transform toStage = parentTransform * transform();
    const Vec2 middle{size().width / 2, size().height / 2};
    const auto vertex = [&](int index) {
        const Point& point = m_points[std::size_t(index)];
        // A z of 100 gives 1100 / 1000, so 1.1 times the distance from the middle. The lower limit
        // keeps the divisor positive for points at or behind the eye.
        const float nearness = eye / std::max(eye - point.z, 1.0f);
        const Vec2 p = toStage.apply(middle + (Vec2{point.x, point.y} - middle) * nearness);
        return Renderer::Vertex{p.x, p.y, float(index % (m_columns + 1)) / float(m_columns),
            float(index / (m_columns + 1)) / float(m_rows), premultiplied(lightAt(index), opacity)};
    };

    // The farthest first, so that the nearer ones hide them.
    std::vector<int> cells; // by their lower left point
    for (int row = 0; row < m_rows; ++row)
        for (int column = 0; column < m_columns; ++column)
            cells.push_back(row * (m_columns + 1) + column);
    const int above = m_columns + 1;
    // Two opposite corners stand for the depth of a cell; cells of equal depth keep their order.
    std::ranges::stable_sort(cells, {},
        [&](int cell) { return m_points[std::size_t(cell)].z + m_points[std::size_t(cell + above + 1)].z; });
    for (const int cell : cells)
        renderer.quad(
            *picture, {vertex(cell), vertex(cell + 1), vertex(cell + above), vertex(cell + above + 1)});
}

} // namespace engine
