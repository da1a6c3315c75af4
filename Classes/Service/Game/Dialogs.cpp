/*
 * Opens dialogs and screens through the doors of Screens.h, after checking whether it is the time
 * for them. Some go by flags and push data that last for the run, others by saved settings and
 * counters. Replies of the server come back here too: wakeSuccess and showUpdateDialog set the
 * flags that keep showWakeReward and sendUpdate from asking again.
 */
#include "Service/Game/Dialogs.h"

#include "Constants/ChannelIds.h"
#include "Constants/Events.h"
#include "Data/CurrentGame.h"
#include "Data/Texts.h"
#include "Data/UserSettings.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/CheckInDays.h"
#include "Service/Game/Screens.h"
#include "Service/Game/Stakes.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/Channel.h"
#include "Service/Platform/JniService.h"
#include "Service/Platform/PlatformService.h"
#include "base/Clock.h"

#include <utility>

// What happens once a run.
static bool isPushSeen = false, isWakeRewardGiven = false, isUpdateNoticeShown = false;
static std::string pushData;

void Dialogs::setPushData(std::string name) { pushData = std::move(name); }

void Dialogs::pushPrizeDialog()
{
    // The first call sets the flag whatever the push data says, so a name that arrives after it is
    // not looked at in this run.
    if (std::exchange(isPushSeen, true) || pushData != "PrizeDialog")
        return;
    pushData.clear();
    screens::prizeWheel(FromHome);
}

// Tells whether the dialog was opened; during a game it never is.
bool Dialogs::showCheckInDialog()
{
    if (currentGame.isGaming || !CheckInDays::isShowReward())
        return false;
    screens::checkIn(false);
    return true;
}

// Without a Facebook login this starts the login instead; the rankings are not opened by this
// call.
void Dialogs::showRank()
{
    if (Profile::getFacebookLogin())
        screens::rankings();
    else
        JniService::login(FacebookAccount);
}

void Dialogs::wakeSuccess(int gold)
{
    // Set when the reward arrives, not when it is asked for: a request that gets no answer can be
    // repeated.
    isWakeRewardGiven = true;
    screens::loginReward(gold);
}

// The result is true whether or not a reward was asked for.
bool Dialogs::showWakeReward()
{
    if (JniService::wakeReward() && !isWakeRewardGiven)
        addGoldByType(WakeUpGift);
    return true;
}

void Dialogs::addGoldByType(int type) { AccountRequests::sendWakeReward(type); }

void Dialogs::sendUpdate()
{
    if (!isUpdateNoticeShown)
        AccountRequests::sendUpdateRequent();
}

// The server does not know the player's language: its own notices are keys of the text table.
static bool showNotice(const Door<screens::Text>& notice, const std::string& text)
{
    // A key that is found gives its text, anything else is shown unchanged. An empty text opens
    // nothing and yields false.
    const std::string known = Texts::getNameByNode(text);
    return !text.empty() && notice(known.empty() ? text : known);
}

void Dialogs::showUpdateDialog(const std::string& text)
{
    // The call stands on the left so that it is made even if a notice was shown before; the right
    // side keeps the flag from falling back to false.
    isUpdateNoticeShown = showNotice(screens::updateNotice, text) || isUpdateNoticeShown;
}

void Dialogs::showGameNotice(const std::string& text) { showNotice(screens::whatsNew, text); }

void Dialogs::showReminderDialog()
{
    // In seconds, 259200, like both times it is compared with. After a refusal at 1000000 the
    // question may return from 1259200 on.
    constexpr std::int64_t threeDays = 3 * 24 * 60 * 60;
    bool isGooglePlay = Channel::getChannelId().find(CHANNEL_GP) != std::string::npos;
    // Asks only in the Google Play channel, if the store was not opened before, and after at least
    // 2 wins in a row. A negative row therefore never leads to the question.
    if (!isGooglePlay || settings::number(settings::storeOpened) || Counters::getContinuousVictory() < 2
        || engine::clock::now() / 1000 - Counters::getRefuseTime() < threeDays)
        return;
    // The door may give no dialog. Leaving the question stores the time, which starts the three
    // days.
    if (auto* question = screens::reminder(RateUs))
        question->setLeaveCallback(Counters::saveRefuseTime);
}

void Dialogs::showPlayerStatsDialog(FriendsNet* buddy)
{
    PlatformService::getInstance()->onEventOneByOne(events::pageOpened, {"buddies", "1"});
    screens::buddyProfile(buddy);
}

void Dialogs::showExitDialog()
{
    if (!screens::leaveGame.shown())
        screens::leaveGame();
}

// If a question is already open, the new one is dropped and neither of its callbacks is called.
void Dialogs::showExitConfirmDialog(int type, std::function<void()> onYes, std::function<void()> onNo)
{
    if (!screens::question.shown())
        screens::question(type, std::move(onYes), std::move(onNo));
}

void Dialogs::showOnlineSearchLayer(int playerCount, int stakeLevel, int gameType, int gameMode, int ownColor)
{
    // Has to come before the search screen opens, or players who enter at once would be missed.
    UserDao::getInstance()->openPlayerEnterListener(); // some are faster than the screen
    // Coins are counted as spent for online matches only, not for other modes.
    if (gameMode == OnlineMatch)
        stakes::countSpentCoins(EM_GAME_TYPE(gameType), playerCount, stakeLevel);
    screens::search(playerCount, stakeLevel, EM_GAME_TYPE(gameType), EM_GAME_MODE(gameMode), ownColor);
}

// --- For outside callers

void Dialogs::showCheckInDialog2(bool waits) { screens::checkIn(waits); }

// The door takes the same values in another order, so mode, type, count and create type must not
// be mixed up here: the casts would accept any number.
void Dialogs::showSelectPlayerDialog(int gameMode, int gameType, const std::string& roomCode,
    std::function<void()> onBack, int playerCount, int createType)
{
    screens::gameSetup(EM_GAME_MODE(gameMode), EM_GAME_TYPE(gameType), playerCount,
        EM_CREATE_TYPE(createType), roomCode, std::move(onBack));
}

void Dialogs::showFeedSuccess() { screens::feedbackSent(); }
void Dialogs::showGetCoinDialog(int gold) { screens::coinsReceived(gold); }
void Dialogs::showChatBuddyDialog(FriendsNet* buddy) { screens::buddyChat(buddy); }
void Dialogs::showLanguageDialog() { screens::language(); }
