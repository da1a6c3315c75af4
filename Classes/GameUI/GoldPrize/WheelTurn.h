#pragma once

// How the prize wheel turns: it gathers speed, runs on, and slows down until the field of the prize lies
// under the pointer. Turns are in degrees, clockwise.
class WheelTurn {
public:
    static constexpr int fields = 16;
    static constexpr float fieldWidth = 360.0f / fields;

    WheelTurn(float from, int field); // 1 to 16
    // However long a frame takes, the wheel turns alike.
    void advance(float seconds);
    float rotation() const { return m_rotation; }
    bool isOver() const { return m_isOver; }

    static int fieldAt(float rotation); // under the pointer

private:
    void step();
    void aim();

    int m_field;
    float m_rotation;
    float m_target = 0;
    float m_rest = 0; // of the time, less than a step
    int m_steps = 0;
    float m_speed = 0; // of one step
    float m_gain = 0;
    bool m_isAimed = false;
    bool m_isCrawling = false;
    bool m_isOver = false;
};
