#pragma once

#include "GameUI/Task/GoalCell.h"

// One of the day's three Christmas tasks, with its gingerbread.
class XmasTaskCell : public GoalCell {
    SCREEN(XmasTaskCell)

public:
    void initWithData(const ActivityData& task);

private:
    void bind(LayoutBinder&) override;

    Label* m_gingerbread = nullptr;
};
