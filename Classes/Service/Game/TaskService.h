#pragma once

#include "Data/ArrayBaseNet.h"
#include "Data/TaskNet.h"
#include "Service/Game/GameTypes.h"

// Counts what players do towards tasks, achievements and the Christmas event.
class TaskService : public Ref {
public:
    static TaskService* getInstance();

    void firstQuestData();
    void onTask(int type);
    void onAchievement(int type);
    void countLudoAndSnake(EM_GAME_TYPE gameType, EM_GAME_MODE gameMode, int playerCount, bool won);
    void resetTaskAdnAchiev();
    void updataActiveValue(ArrayBaseNet<TaskNet>* reply); // activity points of the day or the week
    int getActivityNum() const { return m_activityNum; }
    void setActivityNum(int number) { m_activityNum = number; }

private:
    int m_activityNum = 0;
};
