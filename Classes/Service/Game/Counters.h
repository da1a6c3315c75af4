#pragma once

#include <string>

// What is counted on this device. With a type alone counters go up by one, with a value they take it.
class Counters {
public:
    static int getTaskTypeNum(int type);
    static void saveTaskType(int type);
    static void saveTaskType(int type, int value);
    static std::string getTaskTime(); // the day that the tasks' counters belong to
    static void saveTaskTime(const std::string& day);
    static int getActivityTypeNum(int type);
    static void saveActivityType(int type);
    static void saveActivityType(int type, int value);
    static void resetAllData(); // the three counters of the Christmas tasks
    static int getActivityStep();
    static void saveActivitySetp(int step);
    static int getAchievementType(int type);
    static void saveAchievementType(int type);
    static void saveAchievementType(int type, int value);

    static int getRounds(); // games against the computer
    static void saveRounds(int more);
    static int getConsecutiveFailures(); // against the computer
    static void saveConsecutiveFailures(int more); // -1 ends the row
    static int getCompletedNum(); // games played to the end
    static void saveCompletedNum();
    static int getContinuousVictory();
    static void saveContinuousVictory(int more); // 0 or less ends the row
    static int getFriendsWinTimes(); // games won in friends' rooms
    static void saveFriendsWinTimes();
    static int getRefuseTime(); // when the player last refused to rate the game, in seconds
    static void saveRefuseTime();
};
