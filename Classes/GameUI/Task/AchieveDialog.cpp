/*
 * Lists achievements and plays the claiming of a reward before the next stage takes its row. Data
 * messages lead to initScrollData, which refills the list, and a reward leads to updateData, which
 * celebrates and asks for new data. m_isRowClaimed joins the two: while it is set, refills are
 * held back, and the callback given to ClaimedRow clears it and refills.
 */
#include "GameUI/Task/AchieveDialog.h"

#include "Constants/Events.h"
#include "Data/AchievementInfo.h"
#include "Data/Messages.h"
#include "Data/TableLookup.h"
#include "GameUI/Task/AchieveCell.h"
#include "GameUI/Task/ClaimedRow.h"
#include "LibZelkor/Util/MyTableView.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

#include <algorithm>

static const Answers<AchieveDialog> door{screens::achievements};

void AchieveDialog::bind(LayoutBinder& layout) { layout.member("achieveDisplayNode", m_place); }

void AchieveDialog::onNodeLoaded()
{
    m_table = MyTableView::create<AchieveCell>(m_place, m_achievements,
        [](AchieveCell* row, const RefPtr<AchievementData>& data) { row->setAchieveCell(*data); });
    observe(this, messages::achievedialogInitData, &AchieveDialog::initScrollData);
    observe(this, messages::achievedialogUpdateData, &AchieveDialog::updateData);
}

void AchieveDialog::onEnter()
{
    PageDialog::onEnter();
    // Comes before the first fill, since that may already report that the list has come.
    awaitList(m_waitsForData);
    initScrollData();
}

void AchieveDialog::onExit()
{
    Notices::showLoading(false);
    PageDialog::onExit();
}

void AchieveDialog::initScrollData()
{
    if (m_isRowClaimed)
        return; // the next stage comes when the claimed one has gone
    m_achievements.clear();
    TaskService::getInstance()->setAchievementData(m_achievements);
    m_table->reload();
    // An empty list is not reported, so the dialog goes on waiting for data.
    if (!m_achievements.empty())
        listHasCome();
}

void AchieveDialog::updateData(int id)
{
    // For an id without a row in the table nothing is celebrated, but the data are still
    // requested.
    if (const auto* achievement = findRowById<AchievementInfo>(id)) {
        constexpr int forAchievements = 7;
        PlatformService::getInstance()->onEventDiamondByOther(forAchievements, achievement->getReward1());
        PlatformService::getInstance()->onEventOneByOne(events::achievementRewarded,
            {StringUtil::getGString("key_%d", achievement->getType()), std::to_string(id)});
        m_table->reload();
        // Before the request below, so that the claimed row is already held when the answer
        // arrives.
        celebrate(*achievement);
    }
    AccountRequests::sendTaskGetData(Achievement); // with the next stage
}

void AchieveDialog::celebrate(const AchievementInfo& achievement)
{
    const auto isClaimed = [&](const auto& data) { return data->getId() == achievement.getId(); };
    // With the claimed stage gone from the list there is no row to stamp, so the rewards are shown
    // alone and no refill is held back.
    if (std::ranges::none_of(m_achievements, isClaimed)) { // its answer was late: the next stage stands there
        screens::coinsReceived(achievement.getReward1());
        if (achievement.getReward2() > 0)
            screens::frameReceived(achievement.getReward2());
        return;
    }
    // Searches by type, as the next stage has another id but the same type. If none matches, the
    // result is the list's size, one past the last row.
    const auto find = [this, type = achievement.getType()] {
        return int(std::ranges::find(m_achievements, type, [](const auto& data) { return data->getType(); })
            - m_achievements.begin());
    };
    const auto rearrange = [this] {
        // Must be cleared first, or initScrollData would return without refilling.
        m_isRowClaimed = false;
        initScrollData();
    };
    // Set before celebrate, which may call rearrange at once when no coin dialog opens. Set
    // afterwards, it would stay true and block later refills.
    m_isRowClaimed = true;
    ClaimedRow{m_table, find, rearrange}.celebrate(achievement.getReward1(), achievement.getReward2());
}
