/*
 * Notices when the server's date differs from the saved one, then resets what counts per day and,
 * in a run already under way, asks the server again for the daily things.
 */
#include "Service/Game/NewDay.h"

#include "Service/Game/AccountRequests.h"
#include "Service/Game/CheckInDays.h"
#include "Service/Game/Counters.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/HeadPictures.h"

#include <utility>

static bool hasAskedToday = false; // in this run

static void askAgain()
{
    constexpr int forHomeScreen = 1;
    CheckInDays::clearRewardData();
    CheckInDays::sendQuestDaysReward();
    AccountRequests::sendPrizeVedioTimes(forHomeScreen);
    GameRequests::sendQuestSwitch(); // the festival may be over
}

bool NewDay::begins(const std::string& date)
{
    // Set before the date is looked at: a first list with the saved date counts too, so a new date
    // later in the same run does ask again.
    const bool isRunning = std::exchange(hasAskedToday, true);
    if (date.empty() || date == Counters::getTaskTime())
        return false;
    Counters::saveTaskTime(date);
    Counters::saveContinuousVictory(0);
    HeadPictures::removeCacheDirectory();
    if (isRunning) // else all of it is on its way
        askAgain();
    return true;
}
