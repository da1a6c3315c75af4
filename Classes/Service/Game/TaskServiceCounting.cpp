/*
 * Counts finished games and other task events on the device and works out which rewards can be
 * claimed. A game's result becomes a task number and achievement numbers; onTask and onAchievement
 * save the count, refresh the red dot and post the dialog's message. Dots and dialogs build the
 * same lists, which settle the shared records against the counters before sorting them.
 */
#include "Service/Game/TaskService.h"

#include "Data/ActiveInfo.h"
#include "Data/Messages.h"
#include "Data/TableLookup.h"
#include "Data/TaskInfo.h"
#include "Service/Game/Counters.h"
#include "Service/Game/OwnAccount.h"

#include <algorithm>

// The count is saved before checkTaskRed, which reads it back through setTaskDataToVector;
// otherwise the dot would lag one event behind.
void TaskService::onTask(int type)
{
    Counters::saveTaskType(type);
    checkTaskRed();
    post(messages::tasksDialogInitData);
    onActivity(type);
}

void TaskService::onAchievement(int type)
{
    Counters::saveAchievementType(type);
    checkAchievementRed();
    post(messages::achievedialogInitData);
}

void TaskService::initTaskEveryDay()
{
    for (int type = LoginTask; type <= ShareTask; ++type)
        Counters::saveTaskType(type, 0);
}

// 0 when no task counts that game.
static int taskOf(EM_GAME_TYPE gameType, int mode, int playerCount)
{
    // Mode 1 gives SnakesComputerTask itself and mode 3 the number two above it, so the snakes
    // tasks must keep the order of the modes.
    if (gameType == SnakesAndLadders)
        return SnakesComputerTask + mode - 1;
    // Another number of players, such as three, has no task against the computer or online.
    const bool isForTwo = playerCount == 2, isForFour = playerCount == 4;
    switch (mode) {
    case AgainstComputer:
        return isForTwo ? ComputerFor2Task : isForFour ? ComputerFor4Task : 0;
    case PassAndPlay:
        return PassAndPlayTask;
    case OnlineMatch:
        return isForTwo ? MatchFor2Task : isForFour ? MatchFor4Task : 0;
    default:
        return FriendsTask;
    }
}

void TaskService::countLudoAndSnake(EM_GAME_TYPE gameType, EM_GAME_MODE gameMode, int playerCount, bool won)
{
    if (gameType != Ludo && gameType != SnakesAndLadders)
        return;
    // Done before the mode is checked, so a win counts even in a mode outside the range below.
    if (won)
        onAchievement(gameType == Ludo ? LudoWonAchievement : SnakesWonAchievement);
    const int mode = gameMode;
    if (mode < AgainstComputer || mode > FriendsRoom)
        return;
    const int task = taskOf(gameType, mode, playerCount);
    if (task && (won || task == PassAndPlayTask)) // that one is for playing together
        onTask(task);
    // Counted for a loss too, and where taskOf gave 0, as for three players online.
    onAchievement((gameType == Ludo ? LudoAchievement : SnakesAchievement) + mode - 1);
}

// --- Red dots, and what the dialogs show: the same counters

template <class Record> static bool isClaimable(const RefPtr<Record>& record)
{
    return record->getCanReceive() == 1 && record->getReceived() != 1;
}

template <class Record>
static void collect(const std::map<int, RefPtr<Record>>& records, RecordList<Record>& list)
{
    for (const auto& [id, record] : records)
        list.push_back(record);
    // Claimable gives (false, false), unfinished (false, true) and taken (true, true), so they
    // sort in that order. Being stable, the sort keeps the map's order within each group.
    std::ranges::stable_sort(list, {}, [](const RefPtr<Record>& record) {
        return std::pair(record->getReceived() == 1, !isClaimable(record));
    });
}

void TaskService::setTaskDataToVector(RecordList<TaskData>& list)
{
    if (!m_areTasksLoaded)
        return; // nobody knows which rewards are taken
    for (const auto& [id, task] : m_tasks)
        settle(*task, Counters::getTaskTypeNum(id), task->getTaskInfo()->getTargetValue());
    collect(m_tasks, list);
}

// The device counts on from what the server knew at first.
void TaskService::settleAchievement(AchievementData& achievement)
{
    const int type = achievement.getType();
    if (type == LevelAchievement)
        return settle(achievement, OwnAccount::getLevel(), achievement.getTargetValue());
    // With 0 on the device and 7 from the server, 7 is stored and then settled; a counter that has
    // begun is left alone.
    if (Counters::getAchievementType(type) == 0 && achievement.getValue() > 0)
        Counters::saveAchievementType(type, achievement.getValue());
    settle(achievement, Counters::getAchievementType(type), achievement.getTargetValue());
}

void TaskService::setAchievementData(RecordList<AchievementData>& list)
{
    for (const auto& [type, achievement] : m_achievements)
        settleAchievement(*achievement);
    collect(m_achievements, list);
}

void TaskService::checkTaskRed()
{
    RecordList<TaskData> tasks;
    setTaskDataToVector(tasks);
    const bool isRed = std::ranges::any_of(tasks, isClaimable<TaskData>) || hasClaimablePoints(DailyPoints)
        || hasClaimablePoints(WeeklyPoints);
    // Posted in both cases, so that the dot can also go out.
    post(messages::updataRed, isRed ? "task_1" : "task_0");
}

void TaskService::checkAchievementRed()
{
    RecordList<AchievementData> achievements;
    setAchievementData(achievements);
    post(messages::updataRed,
        std::ranges::any_of(achievements, isClaimable<AchievementData>) ? "achieve_1" : "achieve_0");
}

// A chest counts once the points reach its target and it is not taken: 80 points are enough for a
// target of 60, not for 100. A chest without a table row is passed over.
bool TaskService::hasClaimablePoints(EM_ACTIVITY_TYPE kind) const
{
    const auto points = m_points.find(kind);
    if (points == m_points.end())
        return false;
    const auto* user = OwnAccount::getUserData();
    const int reached = kind == DailyPoints ? user->getActiveDaily() : user->getActiveWeekly();
    return std::ranges::any_of(points->second, [reached](const auto& point) {
        const auto* chest = findRowById<ActiveInfo>(point.first);
        return chest && chest->getTargetValue() <= reached && point.second->getReceived() != 1;
    });
}
