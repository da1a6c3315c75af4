/*
 * Shows the Christmas tasks, their rewards and the progress bar. Messages drive it: new data or a
 * claimed id leads to showAll, which reads the state again from TaskService, while a changed
 * picture only redraws the head. The lists of shown items hold plain pointers from the last
 * showAll, and showClaimed looks the claimed id up in them.
 */
#include "GameUI/Main/Activity/XmasTasksDialog.h"

#include "Constants/Events.h"
#include "Data/ActivityData.h"
#include "Data/ActivityInfo.h"
#include "Data/Messages.h"
#include "GameUI/Main/Activity/XmasGetGingerDialog.h"
#include "Service/Game/HeadPictures.h"
#include "Service/Game/NodeEffects.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Screens.h"
#include "Service/Game/TaskService.h"
#include "Service/Platform/PlatformService.h"

#include <algorithm>

static const Answers<XmasTasksDialog> door{screens::christmasTasks};

void XmasTasksDialog::bind(LayoutBinder& layout)
{
    layout.member("activityProgressBarSprite", m_barPicture);
    layout.members("task%dCellCCB", m_tasks);
    layout.members("xmasTaskRewardCell%dCCB", m_rewards);
}

void XmasTasksDialog::onNodeLoaded()
{
    m_bar = NodeEffects::createProgressTimerWithLayoutSprite(m_barPicture).get();
    observe(this, messages::xmastaskdialogInitData, &XmasTasksDialog::showAll);
    observe(this, messages::activityTaskUpdatecell, [this] { showAll(); });
    observe(this, messages::xmastaskdialogUpdateData, &XmasTasksDialog::showClaimed);
    observe(this, messages::updataImage, [this] { showHead(); });
    showHead();
}

void XmasTasksDialog::onCreated(bool waitsForList)
{
    // When the list is still to come, the loading sign stays until showAll or onExit takes it
    // down.
    Notices::showLoading(waitsForList);
    if (!waitsForList)
        showAll();
}

void XmasTasksDialog::onExit()
{
    PageDialog::onExit();
    Notices::showLoading(false);
}

void XmasTasksDialog::showHead()
{
    m_rewards[FrameReward]->initHeadSprite(HeadPictures::getMyHeadSpriteFrame().get());
}

void XmasTasksDialog::showAll()
{
    constexpr float fullBar = 120;
    auto* service = TaskService::getInstance();
    Notices::showLoading(false);
    if (!service->isChristmas())
        return removeMyFromParent(true); // it is over
    // The bar is full at 120, so a number of 30 gives 100 * 30 / 120 = 25 percent.
    if (m_bar)
        m_bar->setPercent(100 * float(service->getActivityNum()) / fullBar);
    m_shownTasks.clear();
    m_shownRewards.clear();
    service->setActivityData(m_shownTasks);
    service->setActivityGiftData(m_shownRewards);
    // The smaller size sets the end: a short list leaves the last cells as they were, and a long
    // one cannot run past the array.
    for (std::size_t i = 0; i < std::min(m_tasks.size(), m_shownTasks.size()); ++i)
        m_tasks[i]->initWithData(*m_shownTasks[i]);
    // The position decides the kind: entry 0 is drawn as coins and entry 1 as a frame, so the
    // order of the service's list matters.
    for (std::size_t i = 0; i < std::min(m_rewards.size(), m_shownRewards.size()); ++i)
        m_rewards[i]->initWithData(EM_TYPE_XMASREWARD(i), m_shownRewards[i]);
}

void XmasTasksDialog::showClaimed(int id)
{
    const auto find = [id](const std::vector<ActivityData*>& shown) -> const ActivityData* {
        const auto found = std::ranges::find_if(
            shown, [id](const ActivityData* activity) { return activity->getId() == id; });
        return found == shown.end() ? nullptr : *found;
    };
    auto* platform = PlatformService::getInstance();
    // Tasks are searched before rewards. An id found in neither opens nothing and only refreshes
    // the dialog.
    if (const auto* task = find(m_shownTasks)) {
        platform->onEventOneByOne(events::christmasTaskRewarded, {"onTask", std::to_string(id)});
        SceneManager::open<XmasGetGingerDialog>(task->getActivityInfo()->getReward1());
    } else if (const auto* reward = find(m_shownRewards)) {
        platform->onEventOneByOne(events::christmasStepRewarded, {"onReward", std::to_string(id)});
        const bool isFrame = reward == m_shownRewards.back();
        (isFrame ? screens::frameReceived : screens::coinsReceived)(reward->getActivityInfo()->getReward1());
    }
    // Comes last because it empties and refills the lists searched above, and may even close the
    // dialog.
    showAll();
}
