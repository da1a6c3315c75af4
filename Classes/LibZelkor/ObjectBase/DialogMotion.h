#pragma once

#include "LibZelkor/Engine.h"
#include "stage/Node.h"

// How the picture of a dialog comes and goes. The dialog itself stands in its place from the first frame on,
// and is gone from the last: nobody waits for what moves.
enum class DialogWay {
    None,
    Rise, // from below, on the dark ground
    Pop, // where it stands
    FromRight, // the next step pushes the last one out
    FromLeft, // and back again
    Drop,
    Vanish,
    ToLeft,
    ToRight,
};

// Turned and scaled round the middle of the screen, then moved.
Transform swung(Vec2 offset, float degrees, float scale);

class DialogMotion {
public:
    static constexpr float secondsIn = 0.3f;
    static constexpr float secondsOut = 0.18f;

    void start(DialogWay way);
    void wait(float seconds) { m_wait = seconds; } // nothing is seen of the dialog before
    float waitLeft() const { return m_wait; }
    bool isWaiting() const { return m_wait > 0; }
    void advance(float seconds);
    DialogWay way() const { return m_way; }
    bool hasJustBegun() const { return m_way != DialogWay::None && m_time == 0 && !isWaiting(); }
    bool isMoving() const;
    bool isAtRest() const { return m_way == DialogWay::None && !isWaiting(); } // in its place

    // Draws the dialog's children where they are now. The dark ground stays, and so does what falls.
    void draw(
        const std::vector<RefPtr<Node>>& picture, Renderer&, const Transform& place, float opacity) const;

private:
    DialogWay m_way = DialogWay::None;
    float m_wait = 0;
    float m_time = 0;
};
