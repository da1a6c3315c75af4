/*
 * Runs the Christmas event: three tasks a day, one drawn for each slot, and rewards that come in
 * four steps. receiveActivities() rebuilds the rows from the server's list, and findStep() saves
 * the step that is still open. The dialog's lists are settled when asked for, tasks against the
 * slots' counters and rewards against m_activityNum. Claiming a step's frame sets those points to
 * 0 and looks for the next step.
 */
#include "Service/Game/TaskService.h"

#include "Data/ActivityInfo.h"
#include "Data/Messages.h"
#include "Data/TableLookup.h"
#include "Data/UserSettings.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/Counters.h"
#include "Service/Platform/Channel.h"
#include "base/Random.h"

#include <array>

namespace {

constexpr int slots = 3, tasksOfSlot = 4;
// Rows of type 1 to 3 are tasks of that slot; 101 to 104 are rewards, so 102 belongs to step 2.
constexpr int beforeFirstStep = 100, steps = 4; // the types of the steps' rewards

std::string keyOf(int slot) { return settings::key("random_activity", slot); }

int draw(int slot)
{
    // Slot 1 covers the ids 1 to 4, slot 2 those from 5 to 8 and slot 3 those from 9 to 12.
    int id = (slot - 1) * tasksOfSlot + engine::random::number(1, tasksOfSlot);
    constexpr int firstWithVideo = 11;
    // 11 and 12 become 9 and 10, which are still tasks of slot 3.
    if (id >= firstWithVideo && id <= slots * tasksOfSlot && !Channel::isShowRewardVideo())
        id -= 2;
    settings::save(keyOf(slot), id);
    return id;
}

} // namespace

// --- The server's list

void TaskService::receiveActivities(ArrayBaseNet<TaskNet>& reply)
{
    m_activities.clear();
    for (const auto& entry : reply.getValue()) {
        auto* row = findRowById<ActivityInfo>(entry->getId());
        // One unknown row empties the whole list, and isChristmas() is then false.
        if (!row)
            return m_activities.clear(); // this client is older than the event
        auto& data = m_activities[row->getId()];
        data = ActivityData::createInstance();
        data->setId(row->getId());
        data->setActivityInfo(row);
        data->setReceived(entry->getReceived());
        settle(*data, entry->getValue(), row->getTargetValue());
    }
    findStep();
}

// The first step whose frame is still to be had, else the last one. A step's frame stands behind its coins.
void TaskService::findStep()
{
    std::array<bool, steps + 1> isDone{};
    // The map runs by id, so where a step has several rows the last one decides, and that is the
    // frame.
    for (const auto& [id, activity] : m_activities)
        if (const int step = activity->getActivityInfo()->getType() - beforeFirstStep;
            step >= 1 && step <= steps)
            isDone[std::size_t(step)] = activity->getReceived() == 1;
    int step = 1;
    while (step < steps && isDone[std::size_t(step)])
        ++step;
    if (!m_activities.empty())
        Counters::saveActivitySetp(step);
}

// The answer to a claim may come twice, or when the dialog has closed.
void TaskService::activityRewarded(int id)
{
    const auto found = m_activities.find(id);
    if (found == m_activities.end() || found->second->getReceived() == 1)
        return;
    std::vector<ActivityData*> rewards;
    setActivityGiftData(rewards);
    const bool isFrame = !rewards.empty() && rewards.back()->getId() == id;
    if (isFrame && rewards.front()->getReceived() != 1)
        activityRewarded(rewards.front()->getId()); // the coins come with it
    // Has to come before findStep(), which passes over a step only when its frame is marked.
    found->second->setReceived(1);
    if (isFrame) {
        m_activityNum = 0;
        findStep();
    }
    post(messages::xmastaskdialogUpdateData, id);
}

// --- The day's tasks

void TaskService::initTaskAndActivity()
{
    for (int slot = 1; slot <= slots; ++slot)
        draw(slot);
    Counters::resetAllData();
    AccountRequests::sendTaskGetData(ChristmasTask); // what was claimed yesterday can be done again
}

int TaskService::getRandomActivityByType(int slot)
{
    // Ids start at 1, so 0 means that nothing has been drawn for the slot.
    const int drawn = settings::number(keyOf(slot));
    return drawn ? drawn : draw(slot);
}

void TaskService::onActivity(int type)
{
    for (const auto& [id, activity] : m_activities) {
        const ActivityInfo* row = activity->getActivityInfo();
        if (row->getTaskType() != type)
            continue;
        const int slot = row->getType();
        if (slot < 1 || slot > slots || getRandomActivityByType(slot) != id)
            return;
        // Comes before settle(), which takes its value from this counter.
        Counters::saveActivityType(slot);
        settle(*activity, Counters::getActivityTypeNum(slot), row->getTargetValue());
        return post(messages::activityTaskUpdatecell, slot);
    }
}

void TaskService::setActivityData(std::vector<ActivityData*>& list)
{
    for (int slot = 1; slot <= slots; ++slot) {
        const auto found = m_activities.find(getRandomActivityByType(slot));
        if (found == m_activities.end())
            continue;
        ActivityData* activity = found->second;
        // The device's count replaces the value that came with the server's list.
        settle(*activity, Counters::getActivityTypeNum(slot), activity->getActivityInfo()->getTargetValue());
        list.push_back(activity);
    }
}

void TaskService::setActivityGiftData(std::vector<ActivityData*>& list)
{
    // Step 2 gives type 102. activityRewarded() relies on the order by id in this list: coins in
    // front, the frame at the back.
    const int step = beforeFirstStep + Counters::getActivityStep();
    for (const auto& [id, gift] : m_activities) {
        if (gift->getActivityInfo()->getType() != step)
            continue;
        settle(*gift, m_activityNum, gift->getActivityInfo()->getTargetValue());
        list.push_back(gift);
    }
}
