/*
 * Shows one dice in its states and plays its roll. playTimeLine starts a layout timeline, and for
 * Rolling it hands over to roll, which runs a series of pictures ending on the thrown face. When
 * their time is up a message is posted for whoever moves the pawns. The colour index from
 * setDiceColor decides the ring, the tint while rolling and the look of the 1.
 */
#include "GameUI/BaseLayer/DiceCell.h"

#include "Data/Messages.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/SoundService.h"
#include "draw/Sprite.h"

#include <array>

static constexpr float secondsEach = 0.028f; // of a roll's pictures

// What a rolling dice is tinted with, by colour index.
static constexpr std::array<Color3, 6> seatColors{Color3{0x26, 0xAF, 0xFF}, Color3{0xEE, 0x34, 0x1F},
    Color3{0x2D, 0xCC, 0x70}, Color3{0xFF, 0xE6, 0x0F}, Color3{0xF7, 0x92, 0x1C}, Color3{0xB7, 0x28, 0xFF}};

void DiceCell::bind(LayoutBinder& layout)
{
    layout.member("diceSprite", m_diceSprite);
    layout.member("diceColorSprite", m_diceColorSprite);
    layout.member("dicePointerDirectionNode", m_pointerNode);
}

void DiceCell::playTimeLine(EM_DICE_CELL_TIMELINE timeline, int point, float rotation)
{
    switch (timeline) {
    case EM_DICE_CELL_TIMELINE::Rollable:
        return playTimeline("TlDiceRollable");
    case EM_DICE_CELL_TIMELINE::Rolling:
        return roll(point);
    case EM_DICE_CELL_TIMELINE::RollableShared:
        playTimeline("TlDiceRollableLocal");
        m_pointerNode->setRotation(rotation);
        return;
    case EM_DICE_CELL_TIMELINE::Shaken:
        playTimeline("TlDiceShaken");
    }
}

void DiceCell::roll(int point)
{
    playTimeline("TlDiceRolling");
    SoundService::getInstance()->playEffect("yx_newDice");
    std::vector<std::string> pictures;
    // Gives pictures 1 to 9 and then 1 to 7, sixteen in all; the thrown face follows as the
    // seventeenth.
    for (int i = 0; i < 16; ++i)
        pictures.push_back(StringUtil::getGString("DiceFrame_0%d.png", i % 9 + 1));
    pictures.push_back(face(point));
    // Counted before the pictures are moved into the action: 17 times 0.028 is about 0.48 seconds.
    const float duration = float(pictures.size()) * secondsEach;

    m_diceColorSprite->setVisible(false);
    // The index must be negative, for no tint, or 0 to 5, one for each entry of seatColors.
    m_diceSprite->setColor(m_colorIndex < 0 ? Color3() : seatColors[std::size_t(m_colorIndex)]);
    m_diceSprite->run(action::frames(std::move(pictures), secondsEach));
    // Timed to the length of the pictures, so the ring returns and the message goes out once the
    // face is showing.
    once("cbEnd", duration, [this] {
        m_diceColorSprite->setVisible(true);
        m_diceSprite->setColor({});
        post(messages::moveWithPoint);
    });
}

// A dice without a colour shows its 1 in red.
std::string DiceCell::face(int point) const
{
    // Without a colour a 1 gives "Dice_1_Red.png"; with one it gives "Dice_1.png".
    return StringUtil::getGString(point == 1 && m_colorIndex < 0 ? "Dice_%d_Red.png" : "Dice_%d.png", point);
}

void DiceCell::setDiceColor(int colorIndex)
{
    m_colorIndex = colorIndex;
    m_diceColorSprite->setFrame(StringUtil::getGString("Dice_Color_%d.png", colorIndex));
}
