#pragma once

#include <array>
#include <cairo.h>
#include <filesystem>
#include <memory>
#include <string>
#include <vector>

// One drawing, rendered. Lengths are pixels but for the insets, which stay in design units.
struct Picture {
    struct Free {
        void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
    };
    using Surface = std::unique_ptr<cairo_surface_t, Free>;

    std::string name; // without folder and ".svg"
    Surface surface;
    int width = 0;
    int height = 0;
    std::array<float, 4> insets{}; // left, top, right, bottom
    bool stretches = false;
};

// Drawings use the fonts of the package, which need not be installed.
void useFonts(const std::filesystem::path& folder);

Picture render(const std::filesystem::path& svg, float scale);
// All at once, on all processors; in the order given.
std::vector<Picture> render(const std::vector<std::filesystem::path>& svgs, float scale);

Picture::Surface makeSurface(int width, int height);
void save(cairo_surface_t* surface, const std::filesystem::path& file); // as PNG, or as JPEG by its name
