#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <string>

// The frame round a player's head: its picture, a badge, and a light. A frame's number says what it is: kind
// (1 level, 2 achievement, 3 special, 4 coins), group and number within the group, as in 2 03 05.
class TrimCell : public LayoutCell {
    SCREEN(TrimCell)

public:
    void setTrimCell(int trimId); // 0: the plain one

private:
    void bind(LayoutBinder&) override;
    void showBadge(int kind, int group, int number);
    void showLight(int kind, int trimId, const std::string& picture);

    Node* m_headNode = nullptr;
    Sprite* m_picture = nullptr;
    Node* m_lightNode = nullptr;
    Sprite* m_stars = nullptr;
    Sprite* m_achievement = nullptr;
    Sprite* m_date = nullptr;
    Sprite* m_zodiac = nullptr;
};
