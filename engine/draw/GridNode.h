#pragma once

#include "stage/Node.h"

#include <functional>
#include <vector>

namespace engine {

// Shows its children through a grid of points that can be moved, also in depth: a page that turns, a flag.
// What reaches beyond its size is cut off while the grid is bent; lying flat it is a plain node.
class GridNode : public Node {
public:
    struct Point {
        float x, y, z; // z towards the player
    };

    static RefPtr<GridNode> create(Size size, int columns, int rows);

    void bend(const std::function<Point(Vec2 rest)>& place); // moves every point from where it rests
    void flatten();

    void visit(Renderer&, const Transform& parentTransform, float opacity) override;

private:
    Color3 lightAt(int point) const;

    int m_columns = 1;
    int m_rows = 1;
    std::vector<Point> m_points; // row by row from the lower left; none while it lies flat
};

} // namespace engine
