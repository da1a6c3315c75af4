#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <string>

// Shaken: in the hand of a computer, or of the user until the server has heard of the throw.
enum class EM_DICE_CELL_TIMELINE { Rollable = 0, Rolling = 1, RollableShared = 2, Shaken = 3 };

// A dice. Posts "move_with_point" when a roll has ended.
class DiceCell : public LayoutCell {
    SCREEN(DiceCell)

public:
    // `point` matters to Rolling, `rotation` (of the arrow) to RollableShared.
    void playTimeLine(EM_DICE_CELL_TIMELINE timeline, int point = 0, float rotation = 0);
    void setDiceColor(int colorIndex); // the ring in a seat's colour

private:
    void bind(LayoutBinder&) override;
    void roll(int point);
    std::string face(int point) const;

    Sprite* m_diceSprite = nullptr;
    Sprite* m_diceColorSprite = nullptr;
    Node* m_pointerNode = nullptr;
    int m_colorIndex = -1;
};
