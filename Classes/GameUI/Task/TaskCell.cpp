/*
 * Fills the row of a daily task: bindTask supplies the nodes and buttons common to goals, showGoal
 * the progress, and the table row its icon and the two rewards, coins and points.
 */
#include "GameUI/Task/TaskCell.h"

#include "Data/TaskInfo.h"

void TaskCell::bind(LayoutBinder& layout)
{
    bindTask(layout);
    layout.member("taskIconSprite", m_icon);
    layout.member("taskRewardCoinsNumLabel", m_coins);
    layout.member("taskRewardActivityNumLabel", m_points);
}

void TaskCell::setTaskCell(const TaskData& task)
{
    const TaskInfo& row = *task.getTaskInfo();
    showGoal(DailyTask, row.getType(), task, row);
    showIcon(m_icon, row.getIcon());
    m_coins->setText(std::to_string(row.getReward1()));
    m_points->setText(std::to_string(row.getReward2()));
}
