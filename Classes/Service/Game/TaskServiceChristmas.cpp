#include "Data/ActivityInfo.h"
#include "Data/Messages.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "base/Random.h"

namespace {

constexpr int slots = 3, tasksOfSlot = 4;

std::string keyOf(int slot) { return "random_activity_" + std::to_string(slot); }

int draw(int slot)
{
    int id = (slot - 1) * tasksOfSlot + engine::random::number(1, tasksOfSlot);
    constexpr int firstWithVideo = 11;
    if (id >= firstWithVideo && id <= slots * tasksOfSlot && !UiService::getInstance()->isShowRewardVideo())
        id -= 2;
    FileDataManager::getInstance()->setIntegerForKey(keyOf(slot), id, true);
    return id;
}

} // namespace

void TaskService::initTaskAndActivity()
{
    for (int slot = 1; slot <= slots; ++slot)
        draw(slot);
    UserDao::getInstance()->resetAllData();
}

int TaskService::getRandomActivityByType(int slot)
{
    const int drawn = FileDataManager::getInstance()->getIntegerForKey(keyOf(slot), 0);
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
        UserDao::getInstance()->saveActivityType(slot);
        settle(*activity, UserDao::getInstance()->getActivityTypeNum(slot), row->getTargetValue());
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
        settle(*activity, UserDao::getInstance()->getActivityTypeNum(slot),
            activity->getActivityInfo()->getTargetValue());
        list.push_back(activity);
    }
}

void TaskService::setActivityGiftData(std::vector<ActivityData*>& list)
{
    constexpr int firstStep = 100;
    const int step = firstStep + UserDao::getInstance()->getActivityStep();
    for (const auto& [id, gift] : m_activities) {
        if (gift->getActivityInfo()->getType() != step)
            continue;
        gift->setCanReceive(
            m_activityNum >= gift->getActivityInfo()->getTargetValue() || gift->getReceived() == 1);
        list.push_back(gift);
    }
}
