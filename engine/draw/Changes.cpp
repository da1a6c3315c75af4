#include "draw/Drawing.h"

#include <cstring>
#include <limits>

namespace engine {

namespace {
// A picture's quads, each with the batch that it is in.
class Quads {
public:
    explicit Quads(const Drawing& drawing)
        : m_drawing(drawing)
    {
        m_batches.reserve(std::size_t(drawing.quads()));
        for (std::size_t i = 0; i < drawing.batches.size(); ++i)
            m_batches.resize(std::size_t(drawing.endOf(i)), &drawing.batches[i]);
    }
    int count() const { return int(m_batches.size()); }
    const Batch& batch(int quad) const { return *m_batches[std::size_t(quad)]; }
    const Renderer::Vertex* corners(int quad) const { return &m_drawing.vertices[std::size_t(quad) * 4]; }
    Rect place(int quad) const { return overlap(m_drawing.placeOf(quad), batch(quad).clip); }

private:
    const Drawing& m_drawing;
    std::vector<const Batch*> m_batches;
};

// Where the shape of a stencil has changed, so has what it cuts: it is one of the quads.
bool showsSame(const Quads& before, int old, const Quads& now, int quad)
{
    const auto *a = before.corners(old), *b = now.corners(quad);
    if (a->x != b->x || std::memcmp(a, b, 4 * sizeof *a) != 0)
        return false;
    const Batch &was = before.batch(old), &is = now.batch(quad);
    return was.texture == is.texture && was.textureVersion == is.textureVersion
        && was.look.isGray == is.look.isGray && was.clip == is.clip && was.stencils == is.stencils;
}

// Each is a round of its own.
class Places {
public:
    void add(const Rect& place)
    {
        if (!(areaOf(place) > 0)) // nor where a place is no number
            return;
        Rect* best = nullptr;
        float least = m_all.size() < most ? roundCosts : std::numeric_limits<float>::infinity();
        for (Rect& known : m_all)
            if (const float more = areaOf(around(known, place)) - areaOf(known) - areaOf(place);
                more < least) {
                best = &known;
                least = more;
            }
        if (best)
            *best = around(*best, place);
        else
            m_all.push_back(place);
    }
    std::vector<Rect> all() && { return std::move(m_all); }

private:
    static constexpr std::size_t most = 12;
    static constexpr float roundCosts = 10'000; // as much as drawing so many square units
    std::vector<Rect> m_all;
};
} // namespace

// Quads that are the same and in the same order show the same, wherever no other one lies. What has come or
// gone between them is found by looking a little ahead.
std::vector<Rect> changes(const Drawing& last, const Drawing& now)
{
    if (last.design != now.design || last.frame != now.frame)
        return {now.stage()};
    constexpr int ahead = 40;
    const Quads before(last), after(now);
    Places places;
    int old = 0, quad = 0;
    const auto passOld = [&](int count) {
        for (; count > 0; --count)
            places.add(before.place(old++));
    };
    const auto passNew = [&](int count) {
        for (; count > 0; --count)
            places.add(after.place(quad++));
    };
    while (old < before.count() && quad < after.count()) {
        const int mostGone = std::min(ahead, before.count() - old);
        int gone = 0;
        while (gone < mostGone && !showsSame(before, old + gone, after, quad))
            ++gone;
        if (gone == 0) {
            ++old;
            ++quad;
            continue;
        }
        const int mostCome = std::min(gone, after.count() - quad);
        int come = 1;
        while (come < mostCome && !showsSame(before, old, after, quad + come))
            ++come;
        if (come < mostCome)
            passNew(come);
        else if (gone < mostGone)
            passOld(gone);
        else {
            passOld(1);
            passNew(1);
        }
    }
    passOld(before.count() - old);
    passNew(after.count() - quad);
    return std::move(places).all();
}

} // namespace engine
