#include "stage/Surface.h"

#include "base/Log.h"
#include "stage/Node.h"

#include <EGL/egl.h>
#include <GLES2/gl2.h>
#include <SDL.h>

namespace engine {

namespace {
bool isOffScreen() { return SDL_GetCurrentVideoDriver() == std::string_view("offscreen"); }

bool startVideo(bool visible)
{
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    if (!visible)
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    // Never given back: the driver keeps memory that it could not free a second time.
    static bool started = false;
    if (!started)
        started = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0 && SDL_GL_LoadLibrary(nullptr) == 0;
    // Where there is no display, SDL makes a window that nobody sees.
    if (started && visible && isOffScreen())
        return SDL_SetError("there is no display") == 0;
    return started;
}

void askForContext()
{
    const std::pair<SDL_GLattr, int> attributes[]{{SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES},
        {SDL_GL_CONTEXT_MAJOR_VERSION, 2}, {SDL_GL_CONTEXT_MINOR_VERSION, 0}, {SDL_GL_RED_SIZE, 8},
        {SDL_GL_GREEN_SIZE, 8}, {SDL_GL_BLUE_SIZE, 8}, {SDL_GL_ALPHA_SIZE, 8}, {SDL_GL_DEPTH_SIZE, 24},
        {SDL_GL_STENCIL_SIZE, 8}, {SDL_GL_MULTISAMPLEBUFFERS, 0}};
    for (const auto& [attribute, value] : attributes)
        SDL_GL_SetAttribute(attribute, value);
}

SDL_Window* makeWindow(const Stage::View& view)
{
    const Uint32 flags = SDL_WINDOW_OPENGL
        | (view.visible ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : SDL_WINDOW_HIDDEN);
    const Rect place = view.window.value_or(Rect{{}, view.frame});
    return SDL_CreateWindow(view.title.c_str(), int(place.origin.x), int(place.origin.y),
        int(place.size.width), int(place.size.height), flags);
}

// Whether the next picture can be drawn upon the last one. A window has to be asked for that; a graphics card
// would need longer to keep a picture than to draw it all again.
bool keepsPicture()
{
    const auto* card = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    return card && std::string_view(card).starts_with("llvmpipe")
        && (isOffScreen()
            || eglSurfaceAttrib(eglGetCurrentDisplay(), eglGetCurrentSurface(EGL_DRAW), EGL_SWAP_BEHAVIOR,
                EGL_BUFFER_PRESERVED));
}

// What has just been drawn; the graphics card's bottom row comes first.
Image readPixels(const Rect& part)
{
    Image image{int(part.size.width), int(part.size.height), {}};
    const std::size_t row = std::size_t(image.width) * 4;
    image.pixels.resize(row * std::size_t(image.height));
    glReadPixels(int(part.origin.x), int(part.origin.y), image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE,
        image.pixels.data());
    for (auto upper = image.pixels.begin(), lower = image.pixels.end() - std::ptrdiff_t(row); upper < lower;
         upper += std::ptrdiff_t(row), lower -= std::ptrdiff_t(row))
        std::swap_ranges(upper, upper + std::ptrdiff_t(row), lower);
    return image;
}
} // namespace

std::unique_ptr<Surface> Surface::open(const Stage::View& view)
{
    std::unique_ptr<Surface> surface(new Surface);
    if (surface->make(view))
        return surface;
    log("There is no way to draw: %s", SDL_GetError());
    return {};
}

bool Surface::make(const Stage::View& view)
{
    if (!startVideo(view.visible))
        return false;
    askForContext();
    m_window = makeWindow(view);
    m_context = m_window ? SDL_GL_CreateContext(m_window) : nullptr;
    if (!m_context)
        return false;
    SDL_GL_SetSwapInterval(view.visible ? 1 : 0);
    m_renderer = std::make_unique<Renderer>(keepsPicture(), view.ground);
    return true;
}

Surface::~Surface()
{
    m_renderer.reset();
    if (m_context)
        SDL_GL_DeleteContext(m_context);
    if (m_window)
        SDL_DestroyWindow(m_window);
}

Size Surface::pixels() const
{
    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(m_window, &width, &height);
    return {float(width), float(height)};
}

// Off screen a surface is as large as it was made; the context and its textures move to a new one.
void Surface::resize(Size pixels)
{
    SDL_Window* larger = makeWindow({.frame = pixels, .visible = false});
    if (!larger || SDL_GL_MakeCurrent(larger, m_context) != 0) {
        log("The picture keeps its size: %s", SDL_GetError());
        if (larger)
            SDL_DestroyWindow(larger);
        return;
    }
    SDL_DestroyWindow(std::exchange(m_window, larger));
}

void Surface::show() { SDL_GL_SwapWindow(m_window); }

Image Surface::picture(const Rect& part) const
{
    Image image = readPixels(part);
    for (std::size_t alpha = 3; alpha < image.pixels.size(); alpha += 4) // what lies behind is no part of it
        image.pixels[alpha] = 255;
    return image;
}

Image Surface::pictureOf(Node& node, Size size)
{
    const Size whole{std::floor(size.width), std::floor(size.height)};
    Image image;
    m_renderer->paint(
        whole, whole, [&] { node.visit(*m_renderer, {}, 1); },
        [&] {
            image = readPixels({{}, whole});
        });
    return image;
}

} // namespace engine
