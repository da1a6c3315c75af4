/*
 * Collects the quads of a picture in one growing buffer, four vertices each, and groups them into
 * batches. A batch stores only its first quad and ends where the next one starts, so batches must
 * stay in the order of their quads.
 */
#include "draw/Drawing.h"

#include <ranges>

namespace engine {

void Drawing::start(Size designSize, Size frameSize, Vec2 frameCorner)
{
    design = designSize;
    frame = frameSize;
    corner = frameCorner;
    clips.clear();
    stencils = {};
    forget();
}

void Drawing::forget()
{
    next = vertices.data();
    batches.clear();
    startsBatch = true;
}

void Drawing::makeRoom()
{
    // Resizing may move the buffer, so the position is kept as an offset and both pointers are set
    // anew. Doubling keeps the size a multiple of four, so that next meets end exactly.
    const auto used = next - vertices.data();
    vertices.resize(vertices.size() * 2);
    next = vertices.data() + used;
    end = vertices.data() + vertices.size();
}

Batch& Drawing::addBatch(const Look& look)
{
    if (look.texture)
        look.texture->prepare();
    startsBatch = false;
    // The new quad is not yet counted, so quads() is its own number.
    batches.push_back({look, RefPtr<const Texture>(look.texture), quads(), clip(), stencils});
    return batches.back();
}

bool Drawing::covers(const Rect& onStage) const
{
    return stencils.count == 0 && clips.empty() && onStage.left() <= 0 && onStage.bottom() <= 0
        && onStage.right() >= design.width && onStage.top() >= design.height;
}

Rect Drawing::placeOf(int quad) const
{
    const Vertex* v = &vertices[std::size_t(quad) * 4];
    const auto [left, right] = std::minmax({v[0].x, v[1].x, v[2].x, v[3].x});
    const auto [bottom, top] = std::minmax({v[0].y, v[1].y, v[2].y, v[3].y});
    return {{left, bottom}, {right - left, top - bottom}};
}

Rect Drawing::placeOfStencil() const
{
    // Searched from the back, as the latest shape is wanted. One batch must have startsStencil
    // set.
    const auto start = std::ranges::find(batches | std::views::reverse, true, &Batch::startsStencil);
    int quad = start->firstQuad;
    if (quad == quads())
        return {};
    Rect place = placeOf(quad);
    while (++quad < quads())
        place = around(place, placeOf(quad));
    return withEdges(place);
}

Rect Drawing::withEdges(const Rect& place) const
{
    // Design units for one pixel: 960 units on 1920 pixels give 0.5, so a place gets 1 unit wider.
    const Vec2 pixel{design.width / frame.width, design.height / frame.height};
    return {place.origin - pixel, {place.size.width + 2 * pixel.x, place.size.height + 2 * pixel.y}};
}

Rect overlap(const Rect& a, const Rect& b)
{
    // For 0 to 10 and 20 to 30 the width would be 10 - 20, which is raised to 0.
    const Vec2 low{std::max(a.left(), b.left()), std::max(a.bottom(), b.bottom())};
    return {low,
        {std::max(0.0f, std::min(a.right(), b.right()) - low.x),
            std::max(0.0f, std::min(a.top(), b.top()) - low.y)}};
}

Rect around(const Rect& a, const Rect& b)
{
    const Vec2 low{std::min(a.left(), b.left()), std::min(a.bottom(), b.bottom())};
    return {low, {std::max(a.right(), b.right()) - low.x, std::max(a.top(), b.top()) - low.y}};
}

} // namespace engine
