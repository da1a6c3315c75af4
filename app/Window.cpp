#include "Window.h"

#include "Game.h"
#include "controls/EditBox.h"
#include "stage/Stage.h"

#include <SDL.h>
#include <algorithm>

using namespace engine;

namespace {

Stage& stage() { return Stage::get(); }

Vec2 onStage(float x, float y) // fractions of the window from the upper left
{
    auto size = stage().designSize();
    return {x * size.width, (1 - y) * size.height};
}

Vec2 onStage(Uint32 windowId, int x, int y)
{
    int width = 1, height = 1;
    SDL_GetWindowSize(SDL_GetWindowFromID(windowId), &width, &height);
    return onStage(float(x) / float(width), float(y) / float(height));
}

double now() { return double(SDL_GetPerformanceCounter()) / double(SDL_GetPerformanceFrequency()); }

} // namespace

Window::Window(float speed)
    : m_speed(speed)
{
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"); // else each finger is a mouse, too
}

Size Window::fitToDisplay(Size size)
{
    SDL_Rect room;
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0 || SDL_GetDisplayUsableBounds(0, &room) != 0)
        return size;
    constexpr float titleBar = 40;
    float shrink = std::min({1.0f, float(room.w) / size.width, (float(room.h) - titleBar) / size.height});
    return {std::floor(size.width * shrink), std::floor(size.height * shrink)};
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
}

void Window::handle(const SDL_Event& event)
{
    switch (event.type) {
    case SDL_QUIT:
        m_closed = true;
        break;
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
            stage().setFrameSize({float(event.window.data1), float(event.window.data2)});
        else if (event.window.event == SDL_WINDOWEVENT_EXPOSED)
            stage().setFrameSize(stage().frameSize()); // something lay upon it
        else if (event.window.event == SDL_WINDOWEVENT_MINIMIZED)
            game::toBackground();
        else if (event.window.event == SDL_WINDOWEVENT_RESTORED)
            game::toForeground();
        break;
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT)
            stage().touchBegan(0, onStage(event.button.windowID, event.button.x, event.button.y));
        break;
    case SDL_MOUSEMOTION:
        if (event.motion.state & SDL_BUTTON_LMASK)
            stage().touchMoved(0, onStage(event.motion.windowID, event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
            stage().touchEnded(0, onStage(event.button.windowID, event.button.x, event.button.y));
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        handleFinger(event.tfinger);
        break;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        handleKey(event.key);
        break;
    case SDL_TEXTINPUT:
        if (auto* box = EditBox::editing())
            box->type(event.text.text);
        break;
    }
}

void Window::handleFinger(const SDL_TouchFingerEvent& touch)
{
    int finger = fingerNumber(touch.fingerId);
    Vec2 point = onStage(touch.x, touch.y);
    if (touch.type == SDL_FINGERDOWN)
        stage().touchBegan(finger, point);
    else if (touch.type == SDL_FINGERMOTION)
        stage().touchMoved(finger, point);
    else {
        m_fingers.erase(touch.fingerId);
        stage().touchEnded(finger, point);
    }
}

int Window::fingerNumber(SDL_FingerID id)
{
    if (auto known = m_fingers.find(id); known != m_fingers.end())
        return known->second;
    int number = 0;
    while (std::ranges::any_of(m_fingers, [&](const auto& finger) { return finger.second == number; }))
        ++number;
    return m_fingers[id] = number;
}

void Window::handleKey(const SDL_KeyboardEvent& key)
{
    bool pressed = key.type == SDL_KEYDOWN;
    auto* box = EditBox::editing();
    switch (key.keysym.sym) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
        if (key.repeat)
            break;
        if (pressed)
            stage().keyPressed(Key::Back);
        else
            stage().keyReleased(Key::Back);
        break;
    case SDLK_BACKSPACE:
        if (box && pressed)
            box->eraseLast();
        break;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        if (box && pressed)
            box->pressReturn();
        break;
    }
}

// A phone shows its keyboard while text input is on.
void Window::followEditing()
{
    bool wanted = EditBox::editing() != nullptr;
    if (wanted != bool(SDL_IsTextInputActive()))
        (wanted ? SDL_StartTextInput : SDL_StopTextInput)();
}
