#pragma once

#include "GameUI/Task/GoalCell.h"

// A daily task, with its coins and points.
class TaskCell : public GoalCell {
    SCREEN(TaskCell)

public:
    void setTaskCell(const TaskData& task);
    Node* points() const { return m_points; }

private:
    void bind(LayoutBinder&) override;

    Sprite* m_icon = nullptr;
    Label* m_points = nullptr;
};
