/*
 * Runs the page of daily tasks and the rewards for their points. Messages refill the list, refresh
 * the rewards or start the show after a claim; look turns table row, server state and points into
 * one of four states, from which the day's buttons and the week's chests are drawn. A claimed
 * reward is kept twice: as the pending one, which blocks further claims for a while, and in a set
 * that recognises its answer even if it comes late.
 */
#include "GameUI/Task/TasksDialog.h"

#include "Constants/Events.h"
#include "Constants/ScreenNames.h"
#include "Data/ActiveInfo.h"
#include "Data/Messages.h"
#include "Data/TableLookup.h"
#include "Data/TaskInfo.h"
#include "GameUI/Main/Arc.h"
#include "GameUI/Main/Sparks.h"
#include "GameUI/Task/ClaimedRow.h"
#include "GameUI/Task/TaskCell.h"
#include "GameUI/Task/TaskChestCell.h"
#include "LibZelkor/Util/MyTableView.h"
#include "Service/Game/NodeEffects.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

#include <algorithm>

static const Answers<TasksDialog> door{screens::dailyTasks};

// Rewards below this number belong to the day. Chest index 0 to 2 becomes reward 6 to 8.
static constexpr int firstChest = 6;

void TasksDialog::bind(LayoutBinder& layout)
{
    layout.member("TasksDisplayNode", m_place);
    layout.member("dayPointsSprite", m_star);
    layout.member("activityProgressBarSprite", m_barPicture);
    layout.members("activityReward%dControl", m_dayButtons);
    layout.members("taskCoinReward%dLabel", m_dayCoins);
    layout.members("rewardRays%dSprite", m_dayRays);
    layout.members("rewardCover%dSprite", m_dayCovers);
    layout.members("rewardCheckedIcon%dSprite", m_dayTicks);
    layout.members("taskChestCell%dCCB", m_chests);
    layout.members("chestCover%dSprite", m_chestCovers);
    layout.members("chestCheckedIcon%dSprite", m_chestTicks);
    for (const char* button : {"onActivityReward1", "onActivityReward2", "onActivityReward3",
             "onActivityReward4", "onActivityReward5"})
        layout.click(button, &TasksDialog::onActivityReward);
}

void TasksDialog::onNodeLoaded()
{
    m_bar = NodeEffects::createProgressTimerWithLayoutSprite(m_barPicture);
    for (std::size_t i = 0; i < m_chests.size(); ++i)
        m_chests[i]->initData(int(i), [this](int index) { getActiveReward(firstChest + index); });
    m_table = MyTableView::create<TaskCell>(
        m_place, m_tasks, [](TaskCell* row, const RefPtr<TaskData>& task) { row->setTaskCell(*task); });
    observeNews();
}

void TasksDialog::observeNews()
{
    observe(this, messages::tasksDialogInitData, &TasksDialog::initScrollData);
    observe(this, messages::initActivity, &TasksDialog::initActivity);
    observe(this, messages::taskDialogUpdate, &TasksDialog::updateDialog);
    observe(this, messages::achievedialogUpdateProgress, &TasksDialog::morePoints);
    for (const TaskInfo* task : tableRows<TaskInfo>()) // its row may have been scrolled away meanwhile
        observe(this, messages::taskCellUpdate(DailyTask, task->getId()), &TasksDialog::claimed);
}

void TasksDialog::onEnter()
{
    constexpr float patience = 3.5f;
    PageDialog::onEnter();
    // The lists may be here already or come later by message, so the page is drawn once now. The
    // timer takes the loading sign away after 3.5 seconds even if nothing has come.
    awaitList(m_waitsForData);
    once("taskdialogCloseLoading", patience, [] { Notices::showLoading(false); });
    initScrollData();
    initActivity();
}

void TasksDialog::onExit()
{
    Notices::showLoading(false);
    TaskService::getInstance()->checkTaskRed();
    PageDialog::onExit();
}

// --- Tasks

void TasksDialog::initScrollData()
{
    m_tasks.clear();
    TaskService::getInstance()->setTaskDataToVector(m_tasks);
    m_table->reload();
    endLoading();
}

void TasksDialog::endLoading()
{
    // Tasks and rewards arrive separately, in either order, so both refreshes call this. Waiting
    // ends when there are tasks and the first reward of the day and of the week are both known.
    if (!m_tasks.empty() && look(1) != Reward::Unknown && look(firstChest) != Reward::Unknown)
        listHasCome();
}

// Coins that a task or its points have brought.
static void countCoins(int coins, const char* event, int id)
{
    constexpr int forTasks = 8;
    PlatformService::getInstance()->onEventOneByOne(events::taskRewarded, {event, std::to_string(id)});
    PlatformService::getInstance()->onEventDiamondByOther(forTasks, coins);
}

// The order of the list is left alone at first, so that the row can be stamped where the player
// claimed it; initScrollData sorts in the change when ClaimedRow asks for it. The place is looked
// up afresh by the task's id, as the list may be refilled meanwhile.
void TasksDialog::claimed(int task)
{
    const auto find = [this, task] {
        return int(std::ranges::find(m_tasks, task, [](const auto& data) { return data->getId(); })
            - m_tasks.begin());
    };
    const int coins = findRowById<TaskInfo>(task)->getReward1();
    countCoins(coins, kEventKey, task);
    m_table->reload();
    // A row that is scrolled out of sight has no cell, and then no star flies; the coins are
    // celebrated all the same.
    if (const TableCell* cell = m_table->shownCell(find()))
        sendStar(cell->child<TaskCell>(MyTableView::rowTag));
    ClaimedRow{m_table, find, [this] { initScrollData(); }}.celebrate(coins);
}

// From the row to the day's bar, leaving dots behind.
void TasksDialog::sendStar(const TaskCell* row)
{
    constexpr int dots = 14, above = 20;
    constexpr float untilTheStamp = 0.05f, seconds = 0.2f, fading = 0.4f;
    Node* panel = child(panelTag);
    // Row and star sit under different parents, so both points go by way of the stage into the
    // panel's coordinates.
    const Vec2 from = panel->fromStage(row->points()->toStage({}));
    const Vec2 to = panel->fromStage(m_star->parent()->toStage(m_star->position()));
    // The middle point lies a quarter of the way back from the goal and 110 above it: from x 400
    // to x 100 it is at 100 + 300 / 4 = 175.
    const std::vector<Vec2> way = arc(from, {to.x + (from.x - to.x) / 4, to.y + 110}, to, dots);
    for (int i = 0; i < dots; ++i) {
        const auto dot = Sprite::create("Task_PointTrail.png");
        dot->setVisible(false);
        dot->setPosition(way[std::size_t(i)]);
        // Each dot waits as long as the star needs to get near it. The star sets out at 0.05 s and
        // flies for 0.2 s, so dot 7 of 14 shows at 0.15 s, halfway through the flight.
        dot->run(action::sequence(action::wait(untilTheStamp + seconds * float(i) / dots), action::show(),
            action::fadeOut(fading), action::removeSelf()));
        panel->addChild(dot, above);
    }
    const auto star = Sprite::create("Task_Point.png");
    star->setScale(1.7f);
    star->setPosition(from);
    star->run(
        action::sequence(action::wait(untilTheStamp), action::spline(seconds, way), action::removeSelf()));
    panel->addChild(star, above);
}

void TasksDialog::morePoints()
{
    constexpr float untilTheStarHasCome = 0.3f;
    // The star lands after 0.05 + 0.2 = 0.25 seconds, so the bar grows just after that.
    once("points", untilTheStarHasCome, [this] {
        constexpr float seconds = 0.2f;
        const float before = m_bar->percent();
        std::array<bool, 5> wasDue{};
        // Must be noted before initActivity, which overwrites the rays. Comparing both states
        // gives sparks to rewards that have just become due, and not to those that were waiting
        // already.
        std::ranges::transform(m_dayRays, wasDue.begin(), &Node::isVisible);
        initActivity();
        const float now = m_bar->percent();
        m_bar->setPercent(before); // until the next picture, with which it begins to grow
        m_bar->run(action::progress(seconds, before, now));
        Sparks{.radius = 34, .color = Sparks::green, .size = 0.6f}.fly(m_star->parent(), m_star->position());
        for (std::size_t i = 0; i < wasDue.size(); ++i)
            if (!wasDue[i] && m_dayRays[i]->isVisible())
                Sparks{.radius = 40, .color = Sparks::light, .count = 10, .gap = 36, .size = 0.6f}.fly(
                    m_dayRays[i]->parent(), {});
    });
}

// --- Points

static int pointsOf(const ActiveInfo& reward)
{
    const auto* account = OwnAccount::getUserData();
    return reward.getType() == DailyPoints ? account->getActiveDaily() : account->getActiveWeekly();
}

TaskNet* TasksDialog::stateOf(const ActiveInfo& reward)
{
    return TaskService::getInstance()->getTaskActive(EM_ACTIVITY_TYPE(reward.getType()), reward.getId());
}

// Unknown means that the table row or the server's state is missing. Taken is tested before the
// points, so a received reward stays taken whatever they are. One being claimed counts as Ahead
// although its points suffice: with 60 points for a target of 50 it is Due, but Ahead while its
// answer is awaited.
TasksDialog::Reward TasksDialog::look(int id) const
{
    const auto* reward = findRowById<ActiveInfo>(id);
    const TaskNet* state = reward ? stateOf(*reward) : nullptr;
    if (!state)
        return Reward::Unknown;
    if (state->getReceived() == 1)
        return Reward::Taken;
    const bool isDue = pointsOf(*reward) >= reward->getTargetValue() && id != m_pendingReward;
    return isDue ? Reward::Due : Reward::Ahead;
}

void TasksDialog::initActivity()
{
    constexpr float wholeDay = 150;
    // The bar is full at 150 points, so 75 fill half of it.
    m_bar->setPercent(100 * float(OwnAccount::getUserData()->getActiveDaily()) / wholeDay);
    refreshDayActivity();
    refreshWeekActivity();
    endLoading();
}

void TasksDialog::refreshDayActivity()
{
    for (std::size_t i = 0; i < m_dayCoins.size(); ++i) {
        const int id = int(i) + 1;
        if (const auto* reward = findRowById<ActiveInfo>(id))
            m_dayCoins[i]->setText(std::to_string(reward->getReward1()));
        const Reward now = look(id);
        m_dayRays[i]->setVisible(now == Reward::Due);
        // The cover lies over rewards still ahead as well as taken ones; the tick tells the two
        // apart.
        m_dayCovers[i]->setVisible(now != Reward::Due);
        m_dayTicks[i]->setVisible(now == Reward::Taken);
    }
}

void TasksDialog::refreshWeekActivity()
{
    for (std::size_t i = 0; i < m_chests.size(); ++i) {
        const Reward now = look(firstChest + int(i));
        m_chests[i]->playRewardTimeline(now == Reward::Due);
        m_chestCovers[i]->setVisible(now != Reward::Due);
        m_chestTicks[i]->setVisible(now == Reward::Taken);
    }
}

void TasksDialog::onActivityReward(Ref* button)
{
    // Buttons stand in the order of their rewards, which count from 1: the third has index 2 and
    // claims reward 3.
    getActiveReward(int(std::ranges::find(m_dayButtons, button) - m_dayButtons.begin()) + 1);
}

void TasksDialog::getActiveReward(int id)
{
    constexpr float patience = 5;
    // Only one claim may be pending. The connection is asked about last, when the reward could
    // otherwise be claimed.
    if (m_pendingReward || look(id) != Reward::Due || !Notices::checkOnline())
        return;
    m_pendingReward = id;
    m_claimedRewards.insert(id);
    TaskService::getInstance()->sendQuestActiveReward(id < firstChest ? DailyPoints : WeeklyPoints, id);
    // After five seconds without an answer the reward may be claimed again. Its number stays in
    // m_claimedRewards, so that updateDialog can still pay out a late answer.
    once("answer", patience, [this] {
        m_pendingReward = 0;
        initActivity();
    });
    // Redraws with the reward pending, which puts the cover back over it at once.
    initActivity();
}

void TasksDialog::updateDialog()
{
    initActivity();
    // One reward is handled per message, the lowest number first, as the set is sorted. Taken also
    // proves that its table row exists, so the row found below is not null.
    const auto taken =
        std::ranges::find_if(m_claimedRewards, [this](int id) { return look(id) == Reward::Taken; });
    if (taken == m_claimedRewards.end())
        return; // claimed before the dialog was opened
    const auto* reward = findRowById<ActiveInfo>(*taken);
    m_claimedRewards.erase(taken);
    // A late answer to an earlier claim must not end the wait for the one now pending.
    if (reward->getId() == m_pendingReward) {
        cancel("answer");
        m_pendingReward = 0;
    }
    countCoins(reward->getReward1(), "activit", reward->getId());
    screens::coinsReceived(reward->getReward1());
}
