/*
 * Draws SVG files into cairo surfaces through librsvg and writes surfaces out as images. Rendering
 * one drawing reads its insets from the XML, then asks librsvg for the size, which the surface
 * needs before anything can be drawn. The list version runs that same function on several threads,
 * which share a counter and write to separate slots.
 */
#include "Picture.h"

#include "Problem.h"

#include <SDL_image.h>
#include <atomic>
#include <cmath>
#include <fontconfig/fontconfig.h>
#include <librsvg/rsvg.h>
#include <pugixml.hpp>
#include <sstream>
#include <thread>

namespace fs = std::filesystem;

void useFonts(const fs::path& folder)
{
    if (fs::is_directory(folder))
        FcConfigAppFontAddDir(FcConfigGetCurrent(), reinterpret_cast<const FcChar8*>(folder.c_str()));
}

Picture::Surface makeSurface(int width, int height)
{
    return Picture::Surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height));
}

static void readInsets(const fs::path& svg, Picture& picture)
{
    pugi::xml_document document;
    if (auto result = document.load_file(svg.c_str()); !result)
        throw Problem(svg, lineAt(readFile(svg), result.offset), result.description());
    std::istringstream text(document.document_element().attribute("data-insets").as_string());
    // A missing attribute reads as empty text, so the first extraction fails and the drawing does
    // not stretch. "8 8 8" fails too, at the fourth number.
    picture.stretches =
        bool(text >> picture.insets[0] >> picture.insets[1] >> picture.insets[2] >> picture.insets[3]);
}

Picture render(const fs::path& svg, float scale)
{
    Picture picture;
    picture.name = svg.stem();
    readInsets(svg, picture);

    GError* error = nullptr;
    std::unique_ptr<RsvgHandle, void (*)(gpointer)> drawing(
        rsvg_handle_new_from_file(svg.c_str(), &error), g_object_unref);
    double width = 0, height = 0;
    if (!drawing)
        throw Problem(svg, 1, error->message);
    if (!rsvg_handle_get_intrinsic_size_in_pixels(drawing.get(), &width, &height))
        throw Problem(svg, 1, "the drawing has no width and height in design units");

    // Part pixels are rounded up so that nothing is cut off: 33.5 units at scale 1.5 are 50.25, so
    // 51 pixels. The area below keeps 50.25, and with it the exact scale.
    picture.width = int(std::ceil(width * scale));
    picture.height = int(std::ceil(height * scale));
    picture.surface = makeSurface(picture.width, picture.height);
    std::unique_ptr<cairo_t, void (*)(cairo_t*)> context(cairo_create(picture.surface.get()), cairo_destroy);
    RsvgRectangle area{0, 0, width * scale, height * scale};
    if (!rsvg_handle_render_document(drawing.get(), context.get(), &area, &error))
        throw Problem(svg, 1, error->message);
    return picture;
}

std::vector<Picture> render(const std::vector<fs::path>& svgs, float scale)
{
    std::vector<Picture> pictures(svgs.size());
    std::vector<std::exception_ptr> problems(svgs.size());
    std::atomic<std::size_t> next = 0;
    auto work = [&] {
        // Taking an index and moving the counter on is one atomic step, so no two threads get the
        // same drawing and the slots need no lock.
        for (std::size_t i; (i = next++) < svgs.size();)
            try {
                pictures[i] = render(svgs[i], scale);
            } catch (...) {
                // An exception that left a thread would end the program, so it is kept until the
                // threads are joined.
                problems[i] = std::current_exception();
            }
    };
    {
        // The end of this block joins the threads before problems and pictures are read. Counting
        // starts at 1 because the calling thread works too.
        std::vector<std::jthread> threads;
        for (unsigned i = 1; i < std::thread::hardware_concurrency() && i < svgs.size(); ++i)
            threads.emplace_back(work);
        work();
    }
    // With several failures the first in the order of the input is thrown, whichever thread met
    // its own first.
    for (const auto& problem : problems)
        if (problem)
            std::rethrow_exception(problem);
    return pictures;
}

void save(cairo_surface_t* surface, const fs::path& file)
{
    fs::create_directories(fs::absolute(file).parent_path());
    bool saved;
    if (file.extension() == ".jpg") {
        // Finishes pending drawing before the pixels are read directly. The SDL surface only
        // borrows them, so the cairo surface has to outlive it.
        cairo_surface_flush(surface);
        std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> pixels(
            SDL_CreateRGBSurfaceWithFormatFrom(cairo_image_surface_get_data(surface),
                cairo_image_surface_get_width(surface), cairo_image_surface_get_height(surface), 32,
                cairo_image_surface_get_stride(surface), SDL_PIXELFORMAT_ARGB8888),
            SDL_FreeSurface);
        saved = pixels && IMG_SaveJPG(pixels.get(), file.c_str(), 92) == 0;
    } else {
        saved = cairo_surface_write_to_png(surface, file.c_str()) == CAIRO_STATUS_SUCCESS;
    }
    if (!saved)
        throw Problem(file, 0, "cannot be written");
}
