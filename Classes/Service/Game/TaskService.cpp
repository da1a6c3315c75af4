#include "Service/Game/TaskService.h"

TaskService* TaskService::getInstance()
{
    static RefPtr<TaskService> service(new TaskService);
    return service;
}

void TaskService::firstQuestData() { }
void TaskService::onTask(int) { }
void TaskService::onAchievement(int) { }
void TaskService::countLudoAndSnake(EM_GAME_TYPE, EM_GAME_MODE, int, bool) { }
void TaskService::resetTaskAdnAchiev() { }
void TaskService::updataActiveValue(ArrayBaseNet<TaskNet>*) { }
