/*
 * Fills a task's row: the inherited part shows the goal, and the first reward of its ActivityInfo
 * becomes the gingerbread number.
 */
#include "GameUI/Main/Activity/XmasTaskCell.h"

#include "Data/ActivityInfo.h"

void XmasTaskCell::bind(LayoutBinder& layout)
{
    bindTask(layout);
    layout.member("taskRewardGingerNumLabel", m_gingerbread);
}

void XmasTaskCell::initWithData(const ActivityData& task)
{
    const ActivityInfo& row = *task.getActivityInfo();
    showGoal(ChristmasTask, row.getTaskType(), task, row);
    m_gingerbread->setText(std::to_string(row.getReward1()));
}
