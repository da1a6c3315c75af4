#include "GameUI/Main/Activity/XmasTaskCell.h"

#include "Data/ActivityInfo.h"

void XmasTaskCell::bind(LayoutBinder& layout)
{
    GoalCell::bind(layout);
    layout.member("taskRewardGingerNumLabel", m_gingerbread);
    layout.member("taskInfoLabel", m_text);
    layout.member("tasksProgressBarSprite", m_barPicture);
    layout.member("taskProgressCountLabel", m_count);
    layout.member("taskFinishedIconSprite", m_finished);
}

void XmasTaskCell::initWithData(const ActivityData& task)
{
    const ActivityInfo& row = *task.getActivityInfo();
    showGoal(ChristmasTask, row.getTaskType(), task, row);
    m_gingerbread->setText(std::to_string(row.getReward1()));
}
