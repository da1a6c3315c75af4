#pragma once

#include "LibZelkor/Engine.h"
#include "Service/Game/GameTypes.h"
#include "base/Ref.h"

// Counts what players do towards tasks, achievements and the Christmas event.
class TaskService : public Ref {
public:
    static TaskService* getInstance();

    void firstQuestData();
    void onTask(int type);
    void onAchievement(int type);
    void countLudoAndSnake(EM_GAME_TYPE gameType, EM_GAME_MODE gameMode, int playerCount, bool won);
    void resetTaskAdnAchiev();
    int getActivityNum() const { return m_activityNum; }
    void setActivityNum(int number) { m_activityNum = number; }

private:
    int m_activityNum = 0;
};
