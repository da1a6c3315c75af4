/*
 * Keeps counts and dates on the device by way of settings, with no state of its own. The strings
 * are the names under which the values are stored, so changing one loses what players have counted
 * so far. Most counters simply add or overwrite; the two for rows of wins and defeats also know
 * values that end a row.
 */
#include "Service/Game/Counters.h"

#include "Data/UserSettings.h"
#include "LibZelkor/Util/TimeUtil.h"

using settings::key;

int Counters::getTaskTypeNum(int type) { return settings::number(key("task_type", type)); }
void Counters::saveTaskType(int type) { settings::add(key("task_type", type), 1); }
void Counters::saveTaskType(int type, int value) { settings::save(key("task_type", type), value); }
std::string Counters::getTaskTime() { return settings::text("TaskTime"); }
void Counters::saveTaskTime(const std::string& day) { settings::save("TaskTime", day); }

int Counters::getActivityTypeNum(int type) { return settings::number(key("task_activity_type", type)); }
void Counters::saveActivityType(int type) { settings::add(key("task_activity_type", type), 1); }
void Counters::saveActivityType(int type, int value)
{
    settings::save(key("task_activity_type", type), value);
}
// The step starts at 1, not 0, as long as none is saved.
int Counters::getActivityStep() { return settings::number("shengdan_step", 1); }
void Counters::saveActivitySetp(int step) { settings::save("shengdan_step", step); }

// Clears types 1, 2 and 3 through the overload that takes a value. The step and the counters of
// other kinds stay.
void Counters::resetAllData()
{
    for (int type : {1, 2, 3})
        saveActivityType(type, 0);
}

int Counters::getAchievementType(int type) { return settings::number(key("achievement_type", type)); }
void Counters::saveAchievementType(int type) { settings::add(key("achievement_type", type), 1); }
void Counters::saveAchievementType(int type, int value)
{
    settings::save(key("achievement_type", type), value);
}

int Counters::getRounds() { return settings::number("firstRound"); }
void Counters::saveRounds(int more) { settings::add("firstRound", more); }
int Counters::getCompletedNum() { return settings::number("completed_round"); }
void Counters::saveCompletedNum() { settings::add("completed_round", 1); }
int Counters::getFriendsWinTimes() { return settings::number("openQuick_friendsTimes"); }
void Counters::saveFriendsWinTimes() { settings::add("openQuick_friendsTimes", 1); }

int Counters::getConsecutiveFailures() { return settings::number("CFailures"); }

// Only -1 ends the row. After 3 defeats a 1 makes 4, and -1 makes 0.
void Counters::saveConsecutiveFailures(int more)
{
    if (more == -1)
        settings::save("CFailures", 0);
    else
        settings::add("CFailures", more);
}

int Counters::getContinuousVictory() { return settings::number("continuous_victory"); }

// Values up to 0 are stored as they are, and a negative one blocks counting. From 2, a 1 makes 3;
// after -1 a further 1 changes nothing, until a 0 is saved and the next 1 counts again.
void Counters::saveContinuousVictory(int more)
{
    if (more <= 0)
        settings::save("continuous_victory", more);
    else if (getContinuousVictory() >= 0)
        settings::add("continuous_victory", more);
}

int Counters::getRefuseTime() { return settings::number("refuse_remind_time"); }
void Counters::saveRefuseTime()
{
    // Divided before the cast: milliseconds since 1970 would not fit a 32-bit int, the seconds do.
    settings::save("refuse_remind_time", int(TimeUtil::currentTimeMillis() / 1000));
}
