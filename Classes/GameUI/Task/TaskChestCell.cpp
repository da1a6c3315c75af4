/*
 * Shows one chest, closed or open, and reports a click with the index that initData gave it. The
 * callback is set there too, so initData must run before the button can be used.
 */
#include "GameUI/Task/TaskChestCell.h"

#include "LibZelkor/Util/StringUtil.h"

void TaskChestCell::bind(LayoutBinder& layout)
{
    layout.member("taskChestSprite", m_closed);
    layout.member("openChestSprite", m_open);
    layout.member("claimChestControl", m_button);
    layout.click("onClaimChest", &TaskChestCell::onClaimChest);
}

void TaskChestCell::initData(int index, std::function<void(int)> onClaim)
{
    m_index = index;
    m_onClaim = std::move(onClaim);
    m_closed->setFrame(StringUtil::getGString("Chest_%d.png", index + 1));
    m_open->setFrame(StringUtil::getGString("Chest_%d_Open.png", index + 1));
}

void TaskChestCell::playRewardTimeline(bool isClaimable)
{
    const char* timeline = isClaimable ? "TlChestClaimable" : "TlChestNormal";
    m_button->setEnabled(isClaimable);
    // Refreshes come often; starting the same timeline again would make it jump back to its
    // beginning.
    if (lastTimeline() != timeline)
        playTimeline(timeline);
}
