#include "Window.h"

#include "Game.h"
#include "draw/Texture.h"
#include "stage/Stage.h"

#include <SDL.h>
#include <algorithm>
#include <clocale>
#include <csignal>
#include <cstdlib>
#include <dlfcn.h>

using namespace engine;

namespace {

Stage& stage() { return Stage::get(); }

double now() { return double(SDL_GetPerformanceCounter()) / double(SDL_GetPerformanceFrequency()); }

// What the desktop shall know, and leave to us, before there is a window.
void setHints()
{
    SDL_SetHint(SDL_HINT_APP_NAME, "Rollmarch");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"); // else each finger is a mouse, too
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"); // who plays in two windows clicks once
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"); // other windows keep their shadows
    SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "0"); // the text field shows the syllable under way
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1"); // however long it is
}

// The desktop without its panels; Wayland tells nobody where they are.
std::optional<Rect> usableDesktop()
{
    SDL_Rect bounds;
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0 || SDL_GetDisplayUsableBounds(0, &bounds) != 0)
        return {};
    const float panel = SDL_GetCurrentVideoDriver() == std::string_view("wayland") ? 48 : 0;
    return Rect{{float(bounds.x), float(bounds.y)}, {float(bounds.w), float(bounds.h) - panel}};
}

// As after Ctrl+C: the game is kept.
void endWithTerminal()
{
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN)
        std::signal(SIGHUP, SIG_IGN); // it was started to stay
}

// Xlib ends the program then, in the middle of whatever it does.
void endWithDesktop()
{
    using Handler = int (*)(void* display);
    void* xlib = dlopen("libX11.so.6", RTLD_LAZY | RTLD_NOLOAD); // none on Wayland, which asks to quit
    if (void* found = xlib ? dlsym(xlib, "XSetIOErrorHandler") : nullptr)
        reinterpret_cast<Handler (*)(Handler)>(found)([](void*) -> int {
            game::end();
            std::_Exit(1);
        });
}

// Of the window and its frame. Player 1 is in the middle, the others are to the right and left in turn.
Rect placeFor(Size size, bool mayGrow, int player, const Rect& desktop)
{
    const float titleBar = std::max(40.0f, desktop.size.height / 28), edge = 6;
    const Size room{desktop.size.width - 2 * edge, desktop.size.height - titleBar - edge};
    const float fitting = std::min(room.width / size.width, room.height / size.height);
    const float scale = mayGrow ? fitting : std::min(1.0f, fitting);
    size = {std::floor(size.width * scale), std::floor(size.height * scale)};
    const float beside = float(player / 2) * (player % 2 ? -1 : 1) * (size.width + 2 * edge);
    const Size left{room.width - size.width, room.height - size.height};
    return {
        desktop.origin + Vec2{edge + std::clamp(left.width / 2 + beside, 0.0f, left.width), left.height / 2},
        size};
}

} // namespace

bool Window::open(std::optional<Size> size, int player)
{
    setHints();
    Stage::View view{.title = "Rollmarch", .ground = {0x1E, 0x24, 0x59}};
    view.frame = size.value_or(view.frame);
    if (const auto desktop = usableDesktop())
        view.window = placeFor(view.frame, !size, player, *desktop);
    endWithTerminal();
    return stage().open(view);
}

Window::Window(float speed, int player)
    : m_speed(speed)
    , m_player(player)
{
    endWithDesktop();
    Image icon = Image::load("Resources/small/images/AppIcon.png");
    if (SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormatFrom(
            icon.pixels.data(), icon.width, icon.height, 32, icon.width * 4, SDL_PIXELFORMAT_RGBA32)) {
        SDL_SetWindowIcon(SDL_GL_GetCurrentWindow(), picture);
        SDL_FreeSurface(picture);
    }
}

void Window::run()
{
    while (!m_closed)
        frame();
}

void Window::frame()
{
    if (m_last == 0)
        m_last = now();
    do {
        // Sleeps until the next frame is due, or something comes in.
        double rest = (Stage::frame - m_due) / m_speed;
        SDL_Event event;
        if (rest > 0 && SDL_WaitEventTimeout(&event, std::max(1, int(rest * 1000))))
            handle(event);
        while (SDL_PollEvent(&event))
            handle(event);
        double time = now();
        m_due = std::min(m_due + (time - m_last) * m_speed, std::max(mostBehind, mostBehind * m_speed));
        m_last = time;
    } while (m_due < Stage::frame && !m_closed);

    for (; m_due >= Stage::frame; m_due -= Stage::frame)
        stage().step();
    stage().draw();
    followEditing();
    followName();
}

void Window::handleWindow(const SDL_WindowEvent& event)
{
    switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
    case SDL_WINDOWEVENT_EXPOSED:
        stage().windowChanged();
        break;
    case SDL_WINDOWEVENT_FOCUS_LOST:
        cancelFingers();
        break;
    case SDL_WINDOWEVENT_MINIMIZED:
        game::toBackground();
        SDL_EnableScreenSaver();
        break;
    case SDL_WINDOWEVENT_RESTORED:
        SDL_DisableScreenSaver();
        game::toForeground();
        break;
    }
}

// Whoever has two windows open knows them apart.
void Window::followName()
{
    const std::string number = m_player > 1 ? " (" + std::to_string(m_player) + ")" : "";
    const std::string title = game::playerName() + number + " – Rollmarch";
    if (std::exchange(m_title, title) == title)
        return;
    std::setlocale(LC_CTYPE, "C.UTF-8"); // X11 drops a title that the user's locale can't write
    SDL_SetWindowTitle(SDL_GL_GetCurrentWindow(), title.c_str());
}
