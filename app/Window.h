#pragma once

#include "base/Geometry.h"

#include <SDL_events.h>
#include <map>

// What the player does with mouse, fingers and keyboard, handed to the stage; and the main loop that keeps
// time.
class Window {
public:
    static constexpr double mostBehind = 0.25; // seconds; after a longer break the time away is lost

    explicit Window(float speed);

    // As large as asked for, or as fits the display in the same shape.
    static engine::Size fitToDisplay(engine::Size size);

    void run(); // until the player closes it
    void frame(); // one frame at the right time, for scripts that play before the player's eyes
    bool isClosed() const { return m_closed; }

private:
    void handle(const SDL_Event& event);
    void handleKey(const SDL_KeyboardEvent& key);
    void handleFinger(const SDL_TouchFingerEvent& touch);
    int fingerNumber(SDL_FingerID finger); // the smallest that is free for a new one
    void followEditing();

    float m_speed;
    double m_last = 0; // when time was last counted
    double m_due = 0; // seconds that the stage is behind
    bool m_closed = false;
    std::map<SDL_FingerID, int> m_fingers;
};
