/*
 * Keeps the server's last word on the check-in days, where an empty list means that they are
 * unknown. A reply fills the list and updates the red dot; a claim empties it and asks anew.
 */
#include "Service/Game/CheckInDays.h"

#include "Data/Messages.h"
#include "Service/Game/SendRequest.h"

#include <algorithm>

static RecordList<RewardInfo> days;
static int lastTaken = 0;
static int canReceive = 0;

void CheckInDays::sendQuestDaysReward()
{
    if (days.empty())
        requests::send(1019);
}

void CheckInDays::receivedRewardData(ArrayBaseNet<RewardInfo>* reply)
{
    lastTaken = reply->getType();
    canReceive = reply->getCanReceive();
    // All three values must be stored before the messages go out, as isShowReward reads them
    // together.
    days = reply->getValue();
    post(messages::updataRed, isShowReward() ? "checkIn_1" : "checkIn_0");
    if (isClicked)
        post(messages::initSevendaysreward);
}

// The server knows better which day it is: it is asked after each claim, whether or not the dialog is open.
void CheckInDays::claimAnswered(int status)
{
    post(messages::receiveStatus, status);
    // Without this, sendQuestDaysReward below would find the old days and send nothing.
    clearRewardData();
    setCanReceive(0);
    post(messages::updataRed, "checkIn_0");
    sendQuestDaysReward();
}

bool CheckInDays::isShowReward()
{
    // With day 2 taken last, day 3 must be in the list and not yet received. After the last day
    // there is no next one, and the answer is false.
    return canReceive && std::ranges::any_of(days, [](const auto& day) {
        return day->getId() == lastTaken + 1 && !day->getReceived();
    });
}

bool CheckInDays::isShowRewardByData()
{
    if (!days.empty())
        return true;
    sendQuestDaysReward();
    return false;
}

void CheckInDays::clearRewardData() { days.clear(); }
const RecordList<RewardInfo>& CheckInDays::getRewardInfoList() { return days; }
int CheckInDays::getRewardDay() { return lastTaken; }
int CheckInDays::getCanReceive() { return canReceive; }
void CheckInDays::setCanReceive(int value) { canReceive = value; }
