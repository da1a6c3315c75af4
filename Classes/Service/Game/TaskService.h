#pragma once

#include "Data/AchievementData.h"
#include "Data/ActivityData.h"
#include "Data/ArrayBaseNet.h"
#include "Data/GameTypes.h"
#include "Data/TaskData.h"
#include "Data/TaskNet.h"
#include "LibZelkor/ModelBase/RecordList.h"

#include <map>
#include <vector>

class LayoutLayer;

// The lists that the server keeps.
enum EM_TASK_OR_ACHIEVEMENT : int { DailyTask = 1, Achievement = 2, ChristmasTask = 3 };
enum EM_ACTIVITY_TYPE : int { DailyPoints = 1, WeeklyPoints = 2 };

// What daily tasks and the tasks of Christmas count. A task's number is the event that it counts.
enum EM_TASK_TYPE {
    LoginTask = 1,
    ComputerFor2Task,
    ComputerFor4Task,
    PassAndPlayTask,
    MatchFor2Task,
    MatchFor4Task,
    FriendsTask,
    SnakesComputerTask,
    SnakesPassAndPlayTask,
    SnakesMatchTask,
    SnakesFriendsTask,
    WheelTask,
    VideoTask,
    ShareTask,
};

// What achievements count. The games played stand in the order of the modes.
enum EM_ACHIEVEMENT_TYPE {
    LoginAchievement = 1,
    LudoAchievement = 2, // to 5
    SnakesAchievement = 6, // to 9
    WheelAchievement = 10,
    VideoAchievement,
    LudoWonAchievement,
    SnakesWonAchievement,
    GiftAchievement,
    LevelAchievement, // counted by the server alone
};

// Counts what players do towards daily tasks, achievements and the Christmas event, and knows what can be
// claimed. The server keeps the lists, the device the counters.
class TaskService : public Ref {
public:
    static TaskService* getInstance();

    // --- Lists of the server
    void firstQuestData(); // once a run
    bool isShowTask(); // false asks for what is missing
    bool isShowAchievement();
    bool isShowActivity(); // the Christmas event, whose list is empty out of season
    void askForDay(); // perhaps another one has begun
    void resetTaskAdnAchiev(); // another account
    void updataActiveValue(ArrayBaseNet<TaskNet>* reply); // points of the day or the week
    bool isConnected(); // false tells the player

    // --- Counting (TaskServiceCounting.cpp)
    void onTask(int type);
    void onAchievement(int type);
    void countLudoAndSnake(EM_GAME_TYPE gameType, EM_GAME_MODE gameMode, int playerCount, bool won);
    void initTaskEveryDay(); // all daily tasks from 0
    void checkTaskRed();
    void checkAchievementRed();

    // --- Claiming; the reply names the list and the row again
    void getRewards(EM_TASK_OR_ACHIEVEMENT list, int id, int value);
    bool isClaiming(EM_TASK_OR_ACHIEVEMENT list, int id) const; // for 5 s, or until the answer
    void rewarded(EM_TASK_OR_ACHIEVEMENT list, int id);
    void refused(EM_TASK_OR_ACHIEVEMENT list, int id) { m_claims.erase({list, id}); }
    void sendQuestActiveReward(EM_ACTIVITY_TYPE kind, int pointId);
    void pointsRewarded(EM_ACTIVITY_TYPE kind, int pointId);

    // --- To where it is done (GameUI/Task/TaskServiceWays.cpp). A video or a share blocks the row.
    void goToTaskAndActive(EM_TASK_OR_ACHIEVEMENT list, int type, LayoutLayer* row);
    static bool hasWay(EM_TASK_OR_ACHIEVEMENT list, int type);

    // --- What the dialogs show: nothing before the server's lists. First what can be claimed, last what was.
    void setTaskDataToVector(RecordList<TaskData>& list);
    void setAchievementData(RecordList<AchievementData>& list);
    void setActivityData(std::vector<ActivityData*>& list); // today's three tasks of Christmas
    void setActivityGiftData(std::vector<ActivityData*>& list); // rewards of the present step
    // The first stage of a type that needs more than the value; none when there is no further one. A type of
    // task that has one stage is at that.
    static AchievementInfo* getCurrentAchievement(int type, int value);
    static TaskInfo* getCurrentTask(int type, int value);
    TaskNet* getTaskActive(EM_ACTIVITY_TYPE kind, int pointId) const; // none before the server's list

    // --- Christmas (TaskServiceChristmas.cpp)
    bool isChristmas() const { return !m_activities.empty(); }
    void initTaskAndActivity(); // draws the day's tasks, and asks for the list
    int getRandomActivityByType(int slot); // 1 to 3
    int getActivityNum() const { return m_activityNum; } // points
    void setActivityNum(int number) { m_activityNum = number; }

private:
    TaskService();
    void receive(ArrayBaseNet<TaskNet>& reply);
    void beginDay();
    void receiveTasks(ArrayBaseNet<TaskNet>& reply);
    void receiveAchievements(ArrayBaseNet<TaskNet>& reply);
    void receiveActivities(ArrayBaseNet<TaskNet>& reply);
    void activityRewarded(int id);
    void findStep();
    void onActivity(int type);
    // Whoever gets a value can be claimed from its target on.
    template <class Record> static void settle(Record& record, int value, int target)
    {
        record.setValue(value);
        record.setCanReceive(value >= target || record.getReceived() == 1);
    }
    void settleAchievement(AchievementData& achievement);
    bool hasClaimablePoints(EM_ACTIVITY_TYPE kind) const;

    std::map<int, RefPtr<TaskData>> m_tasks; // by task
    std::map<int, RefPtr<AchievementData>> m_achievements; // by type: its first stage that is not yet claimed
    std::map<int, RefPtr<ActivityData>> m_activities; // by row
    std::map<EM_ACTIVITY_TYPE, std::map<int, RefPtr<TaskNet>>> m_points; // by number
    std::map<std::pair<int, int>, std::int64_t> m_claims; // by list and row: when the server was asked
    bool m_isFirstAsked = false; // in this run
    bool m_areTasksLoaded = false;
    bool m_isNewDay = false;
    int m_activityNum = 0;
};
