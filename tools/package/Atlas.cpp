/*
 * Packs pictures into one surface and tells where each of them lies. pack() first finds pictures
 * that look the same, so that they take up room once, then tries growing sizes until all
 * rectangles fit, and cuts off the empty rows below. Only then are pixels copied, each picture
 * with its edges repeated around it. Places are those of the picture itself, inside its border.
 */
#include "Atlas.h"

#include <algorithm>
#include <cstdint>
#include <map>
#include <stdexcept>

#define STB_RECT_PACK_IMPLEMENTATION
#include <stb/stb_rect_pack.h>

// The border of each picture is drawn out that far, so that scaling blends in neither a neighbour nor a gap.
constexpr int border = 2;
constexpr int largest = 4096; // every phone takes textures of this size

// The view points into the surface's own memory, so it holds only while the picture lives.
// Flushing first completes any drawing still pending.
static std::string_view pixels(const Picture& picture)
{
    cairo_surface_flush(picture.surface.get());
    return {reinterpret_cast<const char*>(cairo_image_surface_get_data(picture.surface.get())),
        std::size_t(cairo_image_surface_get_stride(picture.surface.get())) * picture.height};
}

// Each picture's number, or that of an earlier one that looks the same.
static std::vector<int> findTwins(const std::vector<Picture>& pictures)
{
    // The width is part of the key because equal bytes aren't enough: blank pictures of 2 x 8 and
    // 4 x 4 pixels have the same 64.
    std::map<std::pair<int, std::string_view>, int> seen;
    std::vector<int> twins;
    // try_emplace() keeps the entry that is there, so pictures A, B, A give 0, 1, 0.
    for (const auto& picture : pictures)
        twins.push_back(seen.try_emplace({picture.width, pixels(picture)}, int(twins.size())).first->second);
    return twins;
}

static bool tryPack(std::vector<stbrp_rect>& rects, int width, int height)
{
    // With a node for each column stb_rect_pack needn't round widths up.
    std::vector<stbrp_node> nodes(width);
    stbrp_context context;
    stbrp_init_target(&context, width, height, nodes.data(), width);
    // True only if every rectangle has found a place, which is then in its x and y.
    return stbrp_pack_rects(&context, rects.data(), int(rects.size()));
}

static void copyWithBorder(const Picture& picture, cairo_surface_t* target, int left, int top)
{
    auto* from = reinterpret_cast<const std::uint32_t*>(cairo_image_surface_get_data(picture.surface.get()));
    auto* to = reinterpret_cast<std::uint32_t*>(cairo_image_surface_get_data(target));
    int fromStride = cairo_image_surface_get_stride(picture.surface.get()) / 4;
    int toStride = cairo_image_surface_get_stride(target) / 4;
    // Runs over the border too and takes the nearest pixel inside: for a width of 8, x goes from
    // -2 to 9 and reads columns 0 to 7.
    for (int y = -border; y < picture.height + border; ++y)
        for (int x = -border; x < picture.width + border; ++x)
            to[(top + y) * toStride + left + x] =
                from[std::clamp(y, 0, picture.height - 1) * fromStride + std::clamp(x, 0, picture.width - 1)];
}

Atlas pack(const std::vector<Picture>& pictures)
{
    auto twins = findTwins(pictures);
    std::vector<stbrp_rect> rects;
    for (int i = 0; i < int(pictures.size()); ++i)
        if (twins[i] == i)
            rects.push_back({i, pictures[i].width + 2 * border, pictures[i].height + 2 * border, 0, 0, 0});

    int width = 64, height = 64;
    // Doubles the shorter side, the width first: 64 x 64, 128 x 64, 128 x 128. It gives up only
    // after 4096 x 4096 has failed.
    while (!tryPack(rects, width, height)) {
        (width <= height ? width : height) *= 2;
        if (height > largest || width > largest)
            throw std::runtime_error("the pictures don't fit into one sheet of 4096 x 4096 pixels");
    }

    // The lowest rectangle decides the height, which therefore need not be a power of two. The
    // width stays one.
    height = 0;
    for (const auto& rect : rects)
        height = std::max(height, rect.y + rect.h);

    Atlas atlas{makeSurface(width, height), std::vector<Atlas::Place>(pictures.size())};
    // Cairo wants a flush before its pixels are written directly, and to be told afterwards.
    cairo_surface_flush(atlas.surface.get());
    for (const auto& rect : rects) {
        atlas.places[rect.id] = {rect.x + border, rect.y + border};
        copyWithBorder(pictures[rect.id], atlas.surface.get(), rect.x + border, rect.y + border);
    }
    cairo_surface_mark_dirty(atlas.surface.get());
    // Twins have no rectangle and take the place of their first. A first one points to itself and
    // keeps its own.
    for (std::size_t i = 0; i < pictures.size(); ++i)
        atlas.places[i] = atlas.places[twins[i]];
    return atlas;
}
