/*
 * Counts tasks, activities, achievements, rounds and streaks in the settings; the object itself
 * holds no copy, so a getter reads what was saved last. Counters by type have one key for each
 * type. Where a save exists in two forms, the one with a type alone adds 1 and the one with a
 * value replaces the count.
 */
#include "Data/UserSettings.h"
#include "LibZelkor/Util/TimeUtil.h"
#include "Service/Game/UserDao.h"

using settings::key;

int UserDao::getTaskTypeNum(int type) { return settings::number(key("task_type", type)); }
void UserDao::saveTaskType(int type) { settings::add(key("task_type", type), 1); }
void UserDao::saveTaskType(int type, int value) { settings::save(key("task_type", type), value); }
std::string UserDao::getTaskTime() { return settings::text("TaskTime"); }
void UserDao::saveTaskTime(const std::string& day) { settings::save("TaskTime", day); }

int UserDao::getActivityTypeNum(int type) { return settings::number(key("task_activity_type", type)); }
void UserDao::saveActivityType(int type) { settings::add(key("task_activity_type", type), 1); }
void UserDao::saveActivityType(int type, int value)
{
    settings::save(key("task_activity_type", type), value);
}
// The step starts at 1, not at 0, until one has been saved.
int UserDao::getActivityStep() { return settings::number("shengdan_step", 1); }
void UserDao::saveActivitySetp(int step) { settings::save("shengdan_step", step); }

// Only the activity counters of types 1 to 3 go back to 0; the activity step and the task counters
// keep their values.
void UserDao::resetAllData()
{
    for (int type : {1, 2, 3})
        saveActivityType(type, 0);
}

int UserDao::getAchievementType(int type) { return settings::number(key("achievement_type", type)); }
void UserDao::saveAchievementType(int type) { settings::add(key("achievement_type", type), 1); }
void UserDao::saveAchievementType(int type, int value)
{
    settings::save(key("achievement_type", type), value);
}

int UserDao::getRounds() { return settings::number("firstRound"); }
void UserDao::saveRounds(int more) { settings::add("firstRound", more); }
int UserDao::getCompletedNum() { return settings::number("completed_round"); }
void UserDao::saveCompletedNum() { settings::add("completed_round", 1); }
int UserDao::getFriendsWinTimes() { return settings::number("openQuick_friendsTimes"); }
void UserDao::saveFriendsWinTimes() { settings::add("openQuick_friendsTimes", 1); }

int UserDao::getConsecutiveFailures() { return settings::number("CFailures"); }

void UserDao::saveConsecutiveFailures(int more)
{
    // -1 is no amount but the sign to start again: from 3 failures, -1 leaves 0 while 1 leaves 4.
    if (more == -1)
        settings::save("CFailures", 0);
    else
        settings::add("CFailures", more);
}

int UserDao::getContinuousVictory() { return settings::number("continuous_victory"); }

void UserDao::saveContinuousVictory(int more)
{
    // Zero or less replaces the streak, more is added to it: 2 and then 1 give 3. A saved negative
    // value blocks adding, so after -1 a win changes nothing until 0 has been saved.
    if (more <= 0)
        settings::save("continuous_victory", more);
    else if (getContinuousVictory() >= 0)
        settings::add("continuous_victory", more);
}

int UserDao::getRefuseTime() { return settings::number("refuse_remind_time"); }
void UserDao::saveRefuseTime()
{
    // Divided before the cast, since an int of 32 bits holds only about 24 days of milliseconds.
    settings::save("refuse_remind_time", int(TimeUtil::currentTimeMillis() / 1000));
}
