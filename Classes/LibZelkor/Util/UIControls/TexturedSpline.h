#pragma once

#include "LibZelkor/Engine.h"
#include "draw/Renderer.h"
#include "stage/Node.h"

// A picture along a smooth path through some points: one after another, or one stretched from end to end.
// What lies on the left of the way is the picture's top.
class TexturedSpline : public Node {
public:
    enum class InterpolationType { CatmullRom = 0, BSpline = 1, Linear = 2 };

    // `segments`: straight pieces between two points. Empty with fewer than two points, or when a side of the
    // picture is no power of two.
    static RefPtr<TexturedSpline> create(
        std::vector<Vec2> points, int segments, std::string_view imageFile, Color4 color = {});
    static RefPtr<TexturedSpline> create(
        std::vector<Vec2> points, int segments, RefPtr<Texture> texture, Color4 color = {});

    bool buildGeometry(std::vector<Vec2> points, int segments); // another path; false changes nothing
    std::vector<Vec2> GetInterpolatedPath(int segments) const;
    // Between the middle two of four points, with t from 0 to 1.
    static Vec2 GetInterpolation(InterpolationType type, float t, Vec2 p0, Vec2 p1, Vec2 p2, Vec2 p3);

    void setTexture(RefPtr<Texture> texture);
    void setStrokeScale(float scale); // thickness and length of each picture
    void setIsTextureRepeated(bool isRepeated);
    void setBlendFunc(Blend blend);
    void fadeOut(float seconds); // once at a time

    void draw(Renderer&, const Transform& stageTransform, float opacity) override;

private:
    struct Edge { // across the path
        Vec2 left, right;
        float u; // pictures since its start
    };

    RefPtr<Texture> m_texture;
    std::vector<Vec2> m_controlPoints;
    std::vector<Edge> m_edges;
    int m_segments = 1;
    float m_strokeScale = 1;
    Blend m_blend = Blend::Normal;
    bool m_isTextureRepeated = true;
};
