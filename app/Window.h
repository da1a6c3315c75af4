#pragma once

#include "base/Geometry.h"

#include <SDL_events.h>
#include <SDL_rect.h>
#include <map>
#include <optional>
#include <string>

namespace engine {
class EditBox;
}

// The program's window on a desktop: what the player does with mouse, fingers and keyboard goes to the stage
// (WindowInput.cpp), and the main loop keeps time.
class Window {
public:
    static constexpr double mostBehind = 0.25; // seconds; after a longer break the time away is lost

    // Opens the stage: as large as asked for, else as high as the desktop has room, and beside the windows of
    // players with a lower number. False when there is no display.
    static bool open(std::optional<engine::Size> size, int player);

    Window(float speed, int player);

    void run(); // until the player closes it
    void frame(); // one frame at the right time, for scripts that play before the player's eyes
    bool isClosed() const { return m_closed; }

private:
    void handle(const SDL_Event& event);
    void handleWindow(const SDL_WindowEvent& event);
    void handleWheel(const SDL_MouseWheelEvent& wheel);
    void compose(const char* text);
    void takeSyllable();
    void handleKey(const SDL_KeyboardEvent& key);
    void handleFinger(const SDL_TouchFingerEvent& touch);
    void cancelFingers();
    int fingerNumber(SDL_FingerID finger); // the smallest that is free for a new one
    void followEditing();
    void followName();

    float m_speed;
    int m_player;
    double m_last = 0; // when time was last counted
    double m_due = 0; // seconds that the stage is behind
    bool m_closed = false;
    bool m_isPressed = false; // the mouse, on the picture
    bool m_isShortcut = false; // the last key: it writes nothing, whatever letter it has
    std::map<SDL_FingerID, int> m_fingers;
    std::string m_title;
    const engine::EditBox* m_edited = nullptr; // perhaps gone by now
    SDL_Rect m_caret{};
    std::string m_composed; // the syllable under way
    std::string m_taken; // by a field already; the input method will still hand it over
};
