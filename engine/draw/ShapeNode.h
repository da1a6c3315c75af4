/*
 * Keeps polygons in the order they were added and draws them all at each draw, until they are
 * cleared.
 */
#pragma once

#include "stage/Node.h"

#include <vector>

namespace engine {

// Filled polygons without hollows, with an optional border.
class ShapeNode : public Node {
public:
    static RefPtr<ShapeNode> create();

    void polygon(
        std::vector<Vec2> points, Color4 fill, float borderWidth = 0, Color4 border = {}); // adds one
    void rectangle(const Rect& rect, Color4 fill);
    void clear();

    void draw(Renderer&, const Transform& stageTransform, float opacity) override;

private:
    // There are at least three points, since shorter lists are turned away; a border is drawn only
    // for a width above 0.
    struct Polygon {
        std::vector<Vec2> points;
        Color4 fill;
        float borderWidth;
        Color4 border;
    };
    std::vector<Polygon> m_polygons;
};

} // namespace engine
