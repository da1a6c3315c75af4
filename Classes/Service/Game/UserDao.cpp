/*
 * Takes in the account that the server sends after a login: it replaces the player's data, is
 * saved, and is then announced by messages to whatever shows gold, prizes or trims. The level and
 * the day's tasks are followed up on the way. Purchases of gold go straight to the Java part.
 */
#include "Service/Game/UserDao.h"

#include "Data/Messages.h"
#include "Data/UserSettings.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/FinishedGames.h"
#include "Service/Game/FriendRequests.h"
#include "Service/Game/Notices.h"
#include "Service/Game/PayDao.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/Tutorials.h"
#include "Service/Platform/JniService.h"
#include "Service/Platform/PlatformService.h"

UserDao* UserDao::getInstance()
{
    static RefPtr<UserDao> dao = makeRef<UserDao>();
    return dao;
}

static void followLevel(int level)
{
    constexpr const char* lastSeen = "user_level";
    // The settings hold the last level announced, 1 at first. A jump from 3 to 5 thus brings one
    // dialog, for 5. While more finished games are to come nothing is saved, so a later update
    // still sees the rise.
    if (settings::number(lastSeen, 1) >= level || FinishedGames::areMoreToCome()) // with the last one
        return;
    if (!Tutorials::isGuide(ClassicGuide))
        Notices::showLevelUpDialog(level, 0);
    PlatformService::getInstance()->onEventPlayerLevel(level);
    settings::save(lastSeen, level);
}

void UserDao::updateUserData(ModelBase* record)
{
    auto* account = dynamic_cast<GDUserData*>(record);
    if (!account)
        return;
    // Compares the old account with the new one, so it has to run before `setUserData`: an old
    // reward of 200 and a new one of 0 give true.
    const bool hasNewCoins = getUserData()->getLoginReward() != 0 && account->getLoginReward() == 0;
    const ShopInfo* noAds = getNoAdInfo();
    if (noAds && PayDao::getInstance()->isReported(noAds->getId()))
        account->setIsNoAds(1); // paid, if the server has not booked it yet: else it would be for sale again
    setUserData(account);
    saveUseData();
    followLevel(account->getLevel());
    // An empty name leaves the names saved earlier as they are.
    if (!account->getFbName().empty()) {
        savePlayerName(account->getFbName());
        saveFBName(account->getFbName());
    }
    post(messages::flushGold);
    post(messages::checkPrize);
    post(messages::connect, 1);
    post(messages::flushUserData, true);
    updataTrimStar();
    post(messages::updataTrims);
    TaskService::getInstance()->setActivityNum(account->getActivityNum());
    if (hasNewCoins)
        TaskService::getInstance()->askForDay();
    FriendRequests::sendRedTipDataRequest();
}

// Nobody waits here: what was paid is handed over at the next start.
void UserDao::buyGold(ShopInfo* item)
{
    if (CommandHandler::getInstance()->checkConnet())
        JniService::toPay(item->getPayId(), item->getPayId());
}
