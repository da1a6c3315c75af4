/*
 * Shows the daily gifts as a row of cards and claims the one that is due. The cards are filled
 * from CheckInDays on entering or when its message arrives. A press sends the number of the next
 * day, and the answer either shows the reward and goes home or leaves the dialog open for the
 * refreshed days. The number sent is kept in m_pendingDay for that answer.
 */
#include "GameUI/Main/CheckInDialog.h"

#include "Data/Messages.h"
#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/CheckInDays.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "draw/Sprite.h"
#include "text/Label.h"

#include <algorithm>

static const Answers<CheckInDialog> door{screens::checkIn};

void CheckInDialog::bind(LayoutBinder& layout)
{
    layout.members("claimDayReward%dControl", m_cards);
    layout.members("coinsRewardNum%dLabel", m_coins);
    layout.members("darkCover%dSprite", m_covers);
    layout.members("checkedIcon%dSprite", m_ticks);
    layout.members("tomorrowNotice%dSprite", m_clocks);
    layout.members("highlightBlink%dSprite", m_lights);
    layout.member("TrimCellCCB", m_trim);
    layout.member("playerHeadSprite", m_head);
    // All of these lead to one handler, because the day to claim comes from CheckInDays and not
    // from the card pressed.
    for (const char* button : {"onClaimDue", "onClaimDayReward1", "onClaimDayReward2", "onClaimDayReward3",
             "onClaimDayReward4", "onClaimDayReward5", "onClaimDayReward6", "onClaimDayReward7"})
        layout.click(button, &CheckInDialog::onClaim);
}

void CheckInDialog::onNodeLoaded()
{
    observe(this, messages::initSevendaysreward, &CheckInDialog::initWithData);
    observe(this, messages::receiveStatus, &CheckInDialog::receiveStatus);
    showOwnHead(m_head);
    for (Button* card : m_cards) // until the server's days have come
        card->setEnabled(false);
}

void CheckInDialog::onEnter()
{
    PageDialog::onEnter();
    awaitList(m_waitsForData);
    // When told to wait, the cards stay disabled until the message calls initWithData().
    if (!m_waitsForData)
        initWithData();
}

void CheckInDialog::onExit()
{
    PageDialog::onExit();
    // A refused claim sets it, and it must not stay set once this dialog is gone.
    UiService::getInstance()->setIsClickCheck(false);
    Notices::showLoading(false);
}

void CheckInDialog::removeMyFromParent(bool remove)
{
    PageDialog::removeMyFromParent(remove);
    PlatformService::getInstance()->playAD(Interstitial, "cp_002");
}

// --- The days

void CheckInDialog::initWithData()
{
    listHasCome();
    const auto& list = CheckInDays::getRewardInfoList();
    // Bounded both ways: fewer days leave the remaining cards as they are, more would run past the
    // arrays.
    for (std::size_t slot = 0; slot < std::min(list.size(), days); ++slot)
        showDay(slot, *list[slot]);
}

// With getRewardDay() at 2, day 3 is the next: it is lit and enabled if getCanReceive() is 1, else
// it has the clock under its dark cover. Taken days keep the cover and get a tick.
void CheckInDialog::showDay(std::size_t slot, const RewardInfo& day)
{
    const bool isTaken = day.getReceived() == 1;
    const bool isNext = !isTaken && day.getId() == CheckInDays::getRewardDay() + 1;
    const bool isDue = isNext && CheckInDays::getCanReceive() == 1;
    m_coins[slot]->setText(std::to_string(day.getReward1()));
    m_covers[slot]->setVisible(!isDue);
    m_ticks[slot]->setVisible(isTaken);
    m_clocks[slot]->setVisible(isNext && !isDue);
    m_lights[slot]->setVisible(isDue);
    m_cards[slot]->setEnabled(isDue);
    m_cards[slot]->setZ(isDue ? 1 : 0); // its button hangs over the edge
    // The seventh day alone decides about the frame, so the timeline starts once per refill, and
    // not at all with a shorter list.
    if (slot + 1 < days)
        return;
    const bool hasFrame = day.getReward2() >= 1;
    if (hasFrame)
        m_trim->setTrimCell(day.getReward2());
    playTimeline(hasFrame ? "TlFrame" : "TlOnlyCoins");
}

// --- Claiming

void CheckInDialog::onClaim()
{
    if (!Notices::checkOnline())
        return;
    Notices::showLoading(true); // goes by itself when no answer comes
    m_pendingDay = CheckInDays::getRewardDay() + 1;
    AccountRequests::sendQuestReceiveDailyRewards(m_pendingDay);
}

// The server's days follow.
void CheckInDialog::receiveStatus(int status)
{
    constexpr int claimed = 1;
    Notices::showLoading(false);
    if (status != claimed)
        return UiService::getInstance()->setIsClickCheck(true); // they are shown here
    const auto& days = CheckInDays::getRewardInfoList();
    // Days count from 1 and the list from 0, so the list must be in the order of its ids. Day 8 of
    // seven shows no reward but still goes home.
    if (m_pendingDay <= int(days.size()))
        showReward(*days[m_pendingDay - 1]);
    returnHome();
}

void CheckInDialog::showReward(const RewardInfo& day)
{
    screens::coinsReceived(day.getReward1());
    if (day.getReward2() >= 1)
        screens::frameReceived(day.getReward2());
}
