#pragma once

#include "draw/Renderer.h"

#include <utility>
#include <vector>

namespace engine {

// What neighbours must share to be drawn in one call.
struct Look {
    const Texture* texture = nullptr; // none: plain colour
    bool isGray = false;
    // Each of these saves time; the look without them shows the same.
    bool isOpaque = false;
    bool liesOnPixels = false;
    bool isUntinted = false;

    bool operator==(const Look&) const = default;
    bool serves(const Look& other) const
    {
        return texture == other.texture && isGray == other.isGray && isOpaque <= other.isOpaque
            && liesOnPixels <= other.liesOnPixels && isUntinted <= other.isUntinted;
    }
};

// Each stencil inside others owns one bit: set where its children may show. They show where all bits are set.
struct Stencils {
    static constexpr int most = 8;

    int count = 0;
    bool isShape = false; // this is the last one's shape, not what it cuts
    unsigned inverted = 0; // a bit each: it cuts out its shape
    float alphaThreshold = -1; // pixels up to it are no part of the shape

    bool operator==(const Stencils&) const = default;
    bool isInverted() const { return inverted >> (count - 1) & 1; } // the last one
};

struct Batch {
    Look look;
    RefPtr<const Texture> texture; // keeps it
    int firstQuad = 0;
    Rect clip; // on the stage
    Stencils stencils;
    bool startsStencil = false;
    int textureVersion = 0; // when it was drawn
};

// A picture before it is drawn: quads in batches, the lowest first.
struct Drawing {
    using Vertex = Renderer::Vertex;

    Size design{1, 1};
    Size frame{1, 1}; // pixels
    Vec2 corner; // of the frame, in pixels from the lower left
    std::vector<Batch> batches;
    std::vector<Vertex> vertices = std::vector<Vertex>(1024);
    Vertex* next = vertices.data(); // where the next quad goes
    Vertex* end = next + vertices.size();
    bool startsBatch = true; // whatever the next quad looks like
    std::vector<Rect> clips; // each already cut to the one below it
    Stencils stencils;

    void start(Size designSize, Size frameSize, Vec2 frameCorner = {});
    void forget(); // what is collected
    void makeRoom();
    Batch& addBatch(const Look& look);
    Vertex* add(const Look& look)
    {
        if (next == end)
            makeRoom();
        if (startsBatch || batches.back().look != look)
            addBatch(look);
        return std::exchange(next, next + 4);
    }

    bool continues(const Look& look) const { return !startsBatch && batches.back().look.serves(look); }
    bool covers(const Rect& onStage) const; // all
    Vec2 pixelsPerUnit() const { return {frame.width / design.width, frame.height / design.height}; }
    Rect stage() const { return {{}, design}; }
    Rect clip() const { return clips.empty() ? stage() : clips.back(); }

    int quads() const { return int(next - vertices.data()) / 4; }
    int endOf(std::size_t batch) const
    {
        return batch + 1 < batches.size() ? batches[batch + 1].firstQuad : quads();
    }
    Rect placeOf(int quad) const;
    Rect placeOfStencil() const; // of the shape drawn last; without width or height where there is none
    Rect withEdges(const Rect& place) const; // a pixel more on each side: one that an edge runs through
};

Rect overlap(const Rect& a, const Rect& b); // without width or height where there is none
Rect around(const Rect& a, const Rect& b);
inline float areaOf(const Rect& rect) { return rect.size.width * rect.size.height; }

// A few rectangles: whatever lies outside of them looks in both the same.
std::vector<Rect> changes(const Drawing& last, const Drawing& now);

} // namespace engine
