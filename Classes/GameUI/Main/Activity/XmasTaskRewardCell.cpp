/*
 * Shows one reward and lets the player claim it. initWithData derives the button, the marks and
 * the timeline from the reward's two flags. It also keeps the reward, whose id and value onClaim
 * sends to TaskService.
 */
#include "GameUI/Main/Activity/XmasTaskRewardCell.h"

#include "Data/ActivityInfo.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "Service/Game/Notices.h"
#include "Service/Game/TaskService.h"

void XmasTaskRewardCell::bind(LayoutBinder& layout)
{
    layout.member("claimControl", m_claim);
    layout.member("rewardCoverSprite", m_cover);
    layout.member("chestCheckedIconSprite", m_check);
    layout.member("rewardRequiredNumLabel", m_needed);
    layout.member("coinsNumLabel", m_coins);
    layout.member("TrimCellCCB", m_trim);
    layout.member("playerHeadSprite", m_head);
    layout.click("onClaim", &XmasTaskRewardCell::onClaim);
}

void XmasTaskRewardCell::initWithData(EM_TYPE_XMASREWARD kind, ActivityData* reward)
{
    // Has to be worked out before m_reward is replaced, or both ids would be the same. The first
    // fill has nothing to compare with and does not count as new.
    const bool isNew = m_reward && m_reward->getId() != reward->getId(); // the next step has begun
    m_reward = reward;
    const ActivityInfo& row = *reward->getActivityInfo();
    m_needed->setText(std::to_string(row.getTargetValue()));
    if (kind == CoinsReward)
        m_coins->setText(std::to_string(row.getReward1()));
    else
        m_trim->setTrimCell(row.getReward1());

    const bool isTaken = reward->getCanReceive() && reward->getReceived();
    const bool isWaiting = reward->getCanReceive() && !isTaken;
    m_claim->setEnabled(isWaiting);
    m_cover->setVisible(isTaken);
    m_check->setVisible(isTaken);
    const std::string timeline = kind == CoinsReward ? "TlCoins" : "TlTrim";
    // Waiting goes before new: a new coins reward that can be claimed plays TlCoinsClaimable, not
    // TlCoinsRefresh.
    playTimeline(timeline + (isWaiting ? "Claimable" : isNew ? "Refresh" : "Normal"));
}

void XmasTaskRewardCell::onClaim()
{
    auto* tasks = TaskService::getInstance();
    // A second tap during a running claim sends nothing.
    if (tasks->isClaiming(ChristmasTask, m_reward->getId()) || !Notices::checkOnline())
        return;
    tasks->getRewards(ChristmasTask, m_reward->getId(), m_reward->getValue());
}
