#include "GameUI/Main/EveningSky.h"

#include "LibZelkor/ObjectBase/GameScene.h"
#include "LibZelkor/Util/UIUtil.h"
#include "stage/Stage.h"

void EveningSky::bind(LayoutBinder& layout)
{
    layout.member("bgSprite_FitMark1", m_picture);
    layout.member("eveningNode", m_ground);
    layout.member("moonNode", m_moonGroup);
    layout.member("moonSprite", m_moon);
    layout.member("marchNode", m_march);
}

void EveningSky::show(EM_GAME_TYPE type) const
{
    const int first = GameScene::skyTag + 2 * type;
    m_picture->setTag(first);
    m_ground->setTag(first + 1);
}

void EveningSky::fitToScreen(Size screen, Node* below) const
{
    constexpr float bar = 198; // that of the home screen, and a gap above it
    constexpr float head = 122; // what the sky leaves to the upper corners
    const Vec2 stretch = Stage::get().pixelsPerUnit();
    const float barScale = std::min(1.0f, stretch.x / stretch.y);
    const float bottom = bar * barScale, top = screen.height - head * barScale;

    UIUtil::nodeScaleAdjust(m_picture, false);
    for (Node* node : {m_ground, below}) {
        UIUtil::nodeScaleAdjust(node, true);
        node->setPosition(node->position().x, bottom);
    }
    place(screen, std::max(0.0f, (top - bottom) / m_ground->scaleY() - m_ground->size().height));
}

// What a tall screen has above the games belongs to the evening: pawns and moon grow, and so does the sky,
// until its hill lies under their path and its glow round the moon.
void EveningSky::place(Size screen, float roomAbove) const
{
    constexpr float foot = 640, path = 704; // in the ground's layout
    constexpr float hill = 378, glow = 224; // from the picture's upper edge
    const float larger = 1 + std::min(0.3f, roomAbove / 1000);
    m_march->setScale(larger);
    m_moonGroup->setScale(larger);

    const float bottom = m_ground->position().y, scale = m_ground->scaleY();
    const float crest = bottom + (foot + (path - foot) * larger) * scale;
    const float stretch = std::max(1.0f, (screen.height - crest) / (hill * m_picture->scaleY()));
    m_picture->setScale(m_picture->scaleX() * stretch, m_picture->scaleY() * stretch);
    const float top = crest + hill * m_picture->scaleY();
    const float shining = (top - glow * m_picture->scaleY() - bottom) / scale;
    const Vec2 moon = m_moonGroup->position();
    const float highest = moon.y + roomAbove;
    m_moonGroup->setPosition(moon.x, std::clamp(shining, moon.y, highest));
    // On a wide screen the picture is so large that it would shine above the moon: there it comes down to it.
    // The little that a short phone lacks is not seen.
    constexpr float unseen = 18;
    m_picture->setPosition(m_picture->position().x, top - std::max(0.0f, shining - highest - unseen) * scale);
}
