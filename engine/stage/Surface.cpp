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

SDL_Window* makeWindow(const std::string& title, Size pixels, bool visible)
{
    const Uint32 flags =
        SDL_WINDOW_OPENGL | (visible ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : SDL_WINDOW_HIDDEN);
    return SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(pixels.width),
        int(pixels.height), flags);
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
Image readPixels(Size size)
{
    Image image{int(size.width), int(size.height), {}};
    const std::size_t row = std::size_t(image.width) * 4;
    image.pixels.resize(row * std::size_t(image.height));
    glReadPixels(0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    for (auto upper = image.pixels.begin(), lower = image.pixels.end() - std::ptrdiff_t(row); upper < lower;
         upper += std::ptrdiff_t(row), lower -= std::ptrdiff_t(row))
        std::swap_ranges(upper, upper + std::ptrdiff_t(row), lower);
    return image;
}
} // namespace

std::unique_ptr<Surface> Surface::open(const std::string& title, Size pixels, bool visible)
{
    std::unique_ptr<Surface> surface(new Surface);
    if (surface->make(title, pixels, visible))
        return surface;
    log("There is no way to draw: %s", SDL_GetError());
    return {};
}

bool Surface::make(const std::string& title, Size pixels, bool visible)
{
    if (!startVideo(visible))
        return false;
    askForContext();
    m_window = makeWindow(title, pixels, visible);
    m_context = m_window ? SDL_GL_CreateContext(m_window) : nullptr;
    if (!m_context)
        return false;
    SDL_GL_SetSwapInterval(visible ? 1 : 0);
    m_renderer = std::make_unique<Renderer>(keepsPicture());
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

// Off screen a surface is as large as it was made; the context, with all its textures, moves over to a new
// one.
void Surface::resize(Size pixels)
{
    m_renderer->forgetPicture();
    if (SDL_GetWindowFlags(m_window) & SDL_WINDOW_SHOWN)
        return;
    SDL_Window* larger = makeWindow(SDL_GetWindowTitle(m_window), pixels, false);
    if (!larger || SDL_GL_MakeCurrent(larger, m_context) != 0) {
        log("The picture keeps its size: %s", SDL_GetError());
        if (larger)
            SDL_DestroyWindow(larger);
        return;
    }
    SDL_DestroyWindow(std::exchange(m_window, larger));
}

void Surface::show() { SDL_GL_SwapWindow(m_window); }

Image Surface::picture() const
{
    Image image = readPixels(pixels());
    for (std::size_t alpha = 3; alpha < image.pixels.size(); alpha += 4) // what lies behind is no part of it
        image.pixels[alpha] = 255;
    return image;
}

Image Surface::pictureOf(Node& node, Size size)
{
    const Size whole{std::floor(size.width), std::floor(size.height)};
    Image image;
    m_renderer->paint(
        whole, whole, [&] { node.visit(*m_renderer, {}, 1); }, [&] { image = readPixels(whole); });
    return image;
}

} // namespace engine
