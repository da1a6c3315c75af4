/*
 * Fills one row with an achievement's stage. setAchieveCell leaves progress and state to GoalCell,
 * then sets the icon, the coins and the frame reward, which is hidden if its picture is not found.
 */
#include "GameUI/Task/AchieveCell.h"

#include "Data/AchievementInfo.h"
#include "LibZelkor/Util/StringUtil.h"

void AchieveCell::bind(LayoutBinder& layout)
{
    GoalCell::bind(layout);
    layout.member("achieveIconSprite", m_icon);
    layout.member("achieveInfoLabel", m_text);
    layout.member("achieveProgressBarSprite", m_barPicture);
    layout.member("achieveProgressCountLabel", m_count);
    layout.member("achieveFinishedIconSprite", m_finished);
    layout.member("achieveRewardCoinsNumLabel", m_coins);
    layout.member("achieveTrimsRewardNode", m_frameNode);
    layout.member("rewardTrimSprite", m_frame);
    layout.member("rewardStarsSprite", m_stars);
}

void AchieveCell::setAchieveCell(const AchievementData& achievement)
{
    showGoal(Achievement, achievement.getType(), achievement, *achievement.getAchievementInfo());
    showIcon(m_icon, achievement.getIcon());
    m_coins->setText(std::to_string(achievement.getReward1()));
    showFrame(achievement.getReward2());
}

void AchieveCell::showFrame(int trimId)
{
    constexpr int firstStarred = 2, lastStarred = 14;
    // The id is read in pairs of digits from the right: 10503 gives group 5, which shows stars,
    // and the picture start_3.
    const int group = trimId / 100 % 100;
    Frame* frame = frames::find(StringUtil::getGString("HeadProt_%d.png", trimId));
    m_frameNode->setVisible(frame);
    // The whole node is already hidden here, so the old frame and stars may stay as they were.
    if (!frame)
        return;
    m_frame->setFrame(frame);
    m_stars->setVisible(group >= firstStarred && group <= lastStarred);
    showIcon(m_stars, "start_" + std::to_string(trimId % 100));
}
