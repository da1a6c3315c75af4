/*
 * Holds the server's lists of daily tasks, achievements and activity points, and carries claims to
 * the server and back. isShowTask() and isShowAchievement() ask for what is missing and return
 * whether it is there; the messages posted by receive() and updataActiveValue() tell when it has
 * come. receive() looks for a new day first, then fills the list that the reply names. A claim is
 * noted in m_claims by getRewards() and ends with rewarded() or refused(). The values of daily
 * tasks come from the counters on the device.
 */
#include "Service/Game/TaskService.h"

#include "Data/AchievementInfo.h"
#include "Data/Messages.h"
#include "Data/TableLookup.h"
#include "Data/TaskInfo.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/Counters.h"
#include "Service/Game/NewDay.h"
#include "Service/Game/Notices.h"
#include "Service/Platform/Channel.h"
#include "base/Clock.h"

TaskService* TaskService::getInstance()
{
    static RefPtr<TaskService> service(new TaskService);
    return service;
}

TaskService::TaskService()
{
    const bool hasVideos = Channel::isShowRewardVideo();
    for (TaskInfo* row : FileDataManager::getInstance()->getInfoList<TaskInfo>()) {
        // Without videos these two do not enter m_tasks, and receiveTasks() then passes over the
        // server's rows for them.
        if (!hasVideos && (row->getId() == WheelTask || row->getId() == VideoTask))
            continue;
        auto task = TaskData::createInstance();
        task->setId(row->getId());
        task->setTaskInfo(row);
        m_tasks.try_emplace(row->getId(), task);
    }
    observe(this, messages::getTaskAchievementNetInfo, &TaskService::receive);
}

// --- Asking

void TaskService::firstQuestData()
{
    // exchange() returns the old flag, so just the first call goes on. The results below are
    // ignored; the calls are made for the requests that they send.
    if (std::exchange(m_isFirstAsked, true))
        return;
    isShowTask();
    isShowAchievement();
    isShowActivity();
}

bool TaskService::isShowTask()
{
    if (!m_areTasksLoaded)
        AccountRequests::sendTaskGetData(DailyTask);
    // Indexing adds an empty set for a kind not seen yet, and empty counts as missing; a second
    // call before the reply asks again.
    for (EM_ACTIVITY_TYPE kind : {DailyPoints, WeeklyPoints})
        if (m_points[kind].empty())
            AccountRequests::sendQuestActiveReward2(kind);
    return m_areTasksLoaded && !m_points[DailyPoints].empty() && !m_points[WeeklyPoints].empty();
}

bool TaskService::isShowAchievement()
{
    if (m_achievements.empty())
        AccountRequests::sendTaskGetData(Achievement);
    return !m_achievements.empty();
}

// Asks in any case: Christmas may be over.
bool TaskService::isShowActivity()
{
    AccountRequests::sendTaskGetData(ChristmasTask);
    return !m_activities.empty();
}

void TaskService::askForDay()
{
    if (m_areTasksLoaded) // else the list is on its way
        AccountRequests::sendTaskGetData(DailyTask);
}

void TaskService::resetTaskAdnAchiev()
{
    // Cleared before the calls below, because they ask only for what is missing.
    m_areTasksLoaded = false;
    m_points.clear();
    m_achievements.clear();
    isShowTask();
    isShowAchievement();
    AccountRequests::sendTaskGetData(ChristmasTask);
}

bool TaskService::isConnected() { return Notices::checkInternet(); }

// --- Lists that have come

void TaskService::receive(ArrayBaseNet<TaskNet>& reply)
{
    // Has to come before the switch: beginDay() clears m_areTasksLoaded, without which
    // receiveTasks() would ignore the new day's list in this same reply.
    if (NewDay::begins(reply.getTime()))
        beginDay();
    switch (reply.getType()) {
    case DailyTask:
        receiveTasks(reply);
        checkTaskRed();
        return post(messages::tasksDialogInitData);
    case Achievement:
        receiveAchievements(reply);
        checkAchievementRed();
        return post(messages::achievedialogInitData);
    case ChristmasTask:
        receiveActivities(reply);
        return post(messages::xmastaskdialogInitData);
    }
}

// On a new day the server's counters count, later in the day the device's.
void TaskService::beginDay()
{
    m_isNewDay = true;
    if (std::exchange(m_areTasksLoaded, false)) {
        m_points.clear();
        isShowTask();
    }
    initTaskAndActivity();
}

void TaskService::receiveTasks(ArrayBaseNet<TaskNet>& reply)
{
    // The first filled list stands until beginDay() or resetTaskAdnAchiev() clears the flag; a
    // reply to askForDay() on the same day ends here.
    if (m_areTasksLoaded || reply.getValue().empty())
        return;
    for (const auto& entry : reply.getValue()) {
        const auto task = m_tasks.find(entry->getId());
        if (task == m_tasks.end())
            continue;
        // On a new day the login task counts at least 1, even if the server still says 0.
        if (m_isNewDay)
            Counters::saveTaskType(entry->getId(),
                entry->getId() == LoginTask ? std::max(1, entry->getValue()) : entry->getValue());
        TaskData& data = *task->second;
        // Comes before settle(), which reads it: a received task keeps canReceive set even below
        // its target.
        data.setReceived(entry->getReceived());
        settle(data, Counters::getTaskTypeNum(entry->getId()), data.getTaskInfo()->getTargetValue());
    }
    m_areTasksLoaded = true;
}

// The stages of a type come in order: the first one that is not yet claimed stays.
void TaskService::receiveAchievements(ArrayBaseNet<TaskNet>& reply)
{
    const bool hasVideos = Channel::isShowRewardVideo();
    for (const auto& entry : reply.getValue()) {
        auto* row = findRowById<AchievementInfo>(entry->getId());
        if (!row
            || (!hasVideos && (row->getType() == WheelAchievement || row->getType() == VideoAchievement)))
            continue;
        // One record per type. With stage 1 claimed and 2 and 3 not, 1 is entered, 2 replaces it
        // and 3 is skipped; once all are claimed the last one stays. An unclaimed record yields
        // only to its own row coming back as claimed.
        auto& data = m_achievements[row->getType()];
        const bool isNew = !data;
        if (isNew)
            data = AchievementData::createInstance();
        else if (data->getReceived() == 0 && !(data->getId() == entry->getId() && entry->getReceived() == 1))
            continue;
        data->setId(entry->getId());
        data->setName(row->getNewName());
        data->setIcon(row->getIcon());
        data->setType(row->getType());
        data->setAchievementInfo(row);
        data->setTargetValue(row->getTargetValue());
        data->setReward1(row->getReward1());
        data->setReward2(row->getReward2());
        data->setReceived(entry->getReceived());
        data->setValue(entry->getValue());
        settleAchievement(*data);
    }
}

void TaskService::updataActiveValue(ArrayBaseNet<TaskNet>* reply)
{
    auto& points = m_points[EM_ACTIVITY_TYPE(reply->getType())];
    // A filled reply does not replace points that are there, and posts nothing; an empty one
    // changes nothing but still posts.
    if (!points.empty() && !reply->getValue().empty())
        return;
    for (const auto& entry : reply->getValue())
        points.try_emplace(entry->getId(), entry);
    post(messages::initActivity);
}

// --- Claiming

void TaskService::getRewards(EM_TASK_OR_ACHIEVEMENT list, int id, int value)
{
    m_claims[{list, id}] = engine::clock::now();
    AccountRequests::sendTaskReward(id, list, value);
}

bool TaskService::isClaiming(EM_TASK_OR_ACHIEVEMENT list, int id) const
{
    constexpr int longest = 5000; // milliseconds
    const auto claim = m_claims.find({list, id});
    // A claim made at 10000 blocks up to 14999. The absolute value also ends it when the clock has
    // jumped back by 5 s or more, which would otherwise block the row for longer.
    return claim != m_claims.end() && std::abs(engine::clock::now() - claim->second) < longest;
}

// False the second time: who waited long may have claimed twice.
template <class Record> static bool take(Record& record)
{
    const bool isNew = record.getReceived() != 1;
    record.setReceived(1);
    return isNew;
}

void TaskService::rewarded(EM_TASK_OR_ACHIEVEMENT list, int id)
{
    // isClaiming() leaves entries older than 5 s in the map, so a late answer still counts as
    // awaited.
    const bool isAwaited = m_claims.erase({list, id}) > 0;
    switch (list) {
    case DailyTask:
        if (const auto task = m_tasks.find(id); task == m_tasks.end() || !take(*task->second))
            return;
        post(messages::achievedialogUpdateProgress);
        return post(messages::taskCellUpdate(DailyTask, id), id);
    case Achievement:
        // An id that no record holds any more falls through to isAwaited; a record that is already
        // marked ends the call.
        for (const auto& [type, achievement] : m_achievements)
            if (achievement->getId() == id && !take(*achievement))
                return;
        if (isAwaited) // the list may have the next stage already
            post(messages::achievedialogUpdateData, id);
        return;
    case ChristmasTask:
        return activityRewarded(id);
    }
}

void TaskService::sendQuestActiveReward(EM_ACTIVITY_TYPE kind, int pointId)
{
    AccountRequests::sendQuestActiveReward(kind, pointId);
}

// Whether or not the dialog is still open.
void TaskService::pointsRewarded(EM_ACTIVITY_TYPE kind, int pointId)
{
    if (TaskNet* point = getTaskActive(kind, pointId))
        point->setReceived(1);
    checkTaskRed();
    post(messages::taskDialogUpdate);
}

TaskNet* TaskService::getTaskActive(EM_ACTIVITY_TYPE kind, int pointId) const
{
    // find() adds no empty set, as indexing would. The pointer is borrowed from m_points, which a
    // new day or another account clears.
    const auto points = m_points.find(kind);
    if (points == m_points.end())
        return nullptr;
    const auto point = points->second.find(pointId);
    return point == points->second.end() ? nullptr : point->second.get();
}

// --- Stages

template <class Row> static std::vector<Row*> stagesOf(int type)
{
    std::vector<Row*> stages;
    for (Row* row : FileDataManager::getInstance()->getInfoList<Row>())
        if (row->getType() == type)
            stages.push_back(row);
    return stages;
}

// Relies on rows in rising order of target, which stagesOf() takes over from the table. With
// targets 5, 10 and 20, a value of 10 gives the stage of 20, and 20 gives none.
template <class Row> static Row* firstAbove(const std::vector<Row*>& stages, int value)
{
    const auto next =
        std::ranges::find_if(stages, [value](Row* row) { return row->getTargetValue() > value; });
    return next == stages.end() ? nullptr : *next;
}

AchievementInfo* TaskService::getCurrentAchievement(int type, int value)
{
    return firstAbove(stagesOf<AchievementInfo>(type), value);
}

TaskInfo* TaskService::getCurrentTask(int type, int value)
{
    const auto stages = stagesOf<TaskInfo>(type);
    return stages.size() == 1 ? stages.front() : firstAbove(stages, value);
}
