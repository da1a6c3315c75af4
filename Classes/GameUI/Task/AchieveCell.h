#pragma once

#include "GameUI/Task/GoalCell.h"

// The present stage of an achievement, with its coins and the avatar frame that it gives.
class AchieveCell : public GoalCell {
    SCREEN(AchieveCell)

public:
    void setAchieveCell(const AchievementData& achievement);

private:
    void bind(LayoutBinder&) override;
    void showFrame(int trimId);

    Sprite* m_icon = nullptr;
    Node* m_frameNode = nullptr;
    Sprite* m_frame = nullptr;
    Sprite* m_stars = nullptr;
};
