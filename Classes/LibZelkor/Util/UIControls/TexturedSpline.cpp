/*
 * Draws a picture along a path given by control points, as a band of quads. buildGeometry()
 * samples the path, puts two edge points across each sample and notes how far along the picture it
 * lies; draw() then only transforms those stored edges. Texture, stroke and repeating shape the
 * edges, so their setters build them again.
 */
#include "LibZelkor/Util/UIControls/TexturedSpline.h"

#include "draw/Frame.h"

#include <bit>

RefPtr<TexturedSpline> TexturedSpline::create(
    std::vector<Vec2> points, int segments, std::string_view imageFile, Color4 color)
{
    return create(std::move(points), segments, Texture::load(imageFile), color);
}

RefPtr<TexturedSpline> TexturedSpline::create(
    std::vector<Vec2> points, int segments, RefPtr<Texture> texture, Color4 color)
{
    // A side of 0 has no single bit either, so an empty texture is refused too.
    if (!texture || !std::has_single_bit(unsigned(texture->width()))
        || !std::has_single_bit(unsigned(texture->height())))
        return {};
    auto spline = createObject<TexturedSpline>();
    spline->setAnchor({0.5f, 0.5f});
    spline->setColor(color.rgb());
    spline->setOpacity(color.a);
    // There are no points yet, so this stores the texture without building; the last line builds
    // the edges.
    spline->setTexture(std::move(texture));
    return spline->buildGeometry(std::move(points), segments) ? spline : RefPtr<TexturedSpline>();
}

// --- The path

Vec2 TexturedSpline::GetInterpolation(InterpolationType type, float t, Vec2 p0, Vec2 p1, Vec2 p2, Vec2 p3)
{
    if (type == InterpolationType::Linear)
        return p1 + (p2 - p1) * t;
    if (type == InterpolationType::CatmullRom)
        return curve(p0, p1, p2, p3, t);
    // Weights of a uniform cubic B-spline. They add up to 6 for any t, hence the sixth. At t = 0
    // the result is (p0 + 4 * p1 + p2) / 6, so this kind need not pass through p1.
    const float t2 = t * t, t3 = t2 * t;
    return (p0 * (1 - 3 * t + 3 * t2 - t3) + p1 * (4 - 6 * t2 + 3 * t3) + p2 * (1 + 3 * t + 3 * t2 - 3 * t3)
               + p3 * t3)
        * (1.0f / 6);
}

std::vector<Vec2> TexturedSpline::GetInterpolatedPath(int segments) const
{
    const auto& points = m_controlPoints;
    const int last = int(points.size()) - 1;
    // The ends have no outer neighbour, so the end point itself stands in for it.
    const auto point = [&](int index) { return points[std::size_t(std::clamp(index, 0, last))]; };
    const auto type = last == 1 ? InterpolationType::Linear : InterpolationType::CatmullRom;
    segments = std::max(segments, 1);
    std::vector<Vec2> path;
    // A span leaves out its end, because the next one begins there; the very last point is added
    // afterwards. Four points with 10 segments give 3 * 10 + 1 = 31.
    for (int span = 0; span < last; ++span)
        for (int i = 0; i < segments; ++i)
            path.push_back(GetInterpolation(type, float(i) / float(segments), point(span - 1), point(span),
                point(span + 1), point(span + 2)));
    if (last >= 0)
        path.push_back(points.back());
    return path;
}

static Vec2 unit(Vec2 way)
{
    const float length = way.length();
    return length > 0 ? way * (1 / length) : way;
}

bool TexturedSpline::buildGeometry(std::vector<Vec2> points, int segments)
{
    // A refusal leaves the former points and edges as they were.
    if (!m_texture || points.size() < 2)
        return false;
    m_controlPoints = std::move(points);
    m_segments = segments;
    const std::vector<Vec2> path = GetInterpolatedPath(segments);
    const float scale = m_strokeScale / frames::packageScale();
    const float thickness = float(m_texture->height()) * scale, length = float(m_texture->width()) * scale;

    m_edges.clear();
    float way = 0;
    Vec2 low = path.front(), high = low;
    for (std::size_t i = 0; i < path.size(); ++i) {
        const Vec2 in = i > 0 ? path[i] - path[i - 1] : Vec2();
        const Vec2 out = i + 1 < path.size() ? path[i + 1] - path[i] : Vec2();
        // The mean of both directions; at the path's ends one of them is zero and the other
        // decides. Where the path turns straight back they cancel out, and the band narrows to
        // nothing.
        const Vec2 ahead = unit(unit(in) + unit(out));
        const Vec2 across = Vec2{-ahead.y, ahead.x} * (thickness / 2);
        way += in.length();
        m_edges.push_back({path[i] + across, path[i] - across, way});
        for (const Vec2 corner : {path[i] + across, path[i] - across}) {
            low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
            high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
        }
    }
    // Whole repeats let the picture finish at the band's end: a way of 200 and a length of 64 give
    // 3, so u runs from 0 to 3.
    const float repeats = m_isTextureRepeated && length > 0 ? std::max(std::round(way / length), 1.0f) : 1;
    for (Edge& edge : m_edges)
        edge.u = way > 0 ? edge.u / way * repeats : 0;
    setSize({high.x - low.x, high.y - low.y});
    changed();
    return true;
}

// --- The look

void TexturedSpline::setTexture(RefPtr<Texture> texture)
{
    m_texture = std::move(texture);
    if (m_texture && m_isTextureRepeated)
        m_texture->repeatAcross();
    // Without a texture the old edges stay, but draw() skips them.
    buildGeometry(m_controlPoints, m_segments);
    changed();
}

void TexturedSpline::setStrokeScale(float scale)
{
    m_strokeScale = scale;
    buildGeometry(m_controlPoints, m_segments);
}

void TexturedSpline::setIsTextureRepeated(bool isRepeated)
{
    m_isTextureRepeated = isRepeated;
    // setTexture() sets the wrapping when it is needed and has u computed again.
    setTexture(m_texture);
}

void TexturedSpline::setBlendFunc(Blend blend)
{
    m_blend = blend;
    changed();
}

void TexturedSpline::fadeOut(float seconds)
{
    constexpr int fading = 1;
    // A call during a fade doesn't start it over.
    if (!isRunning(fading))
        run(action::fadeOut(seconds), fading);
}

void TexturedSpline::draw(Renderer& renderer, const Transform& stageTransform, float opacity)
{
    const Color4 tint = premultiplied(color(), opacity);
    const auto vertex = [&](Vec2 point, float u, float v) {
        const Vec2 p = stageTransform.apply(point);
        return Renderer::Vertex{p.x, p.y, u, v, tint};
    };
    for (std::size_t i = 1; m_texture && i < m_edges.size(); ++i) {
        const Edge &from = m_edges[i - 1], &to = m_edges[i];
        // One quad between two neighbouring edges. The picture's height lies across the band, with
        // v from 0 on the left to 1 on the right.
        renderer.quad(*m_texture,
            {vertex(from.right, from.u, 1), vertex(to.right, to.u, 1), vertex(from.left, from.u, 0),
                vertex(to.left, to.u, 0)},
            m_blend, isGray());
    }
}
