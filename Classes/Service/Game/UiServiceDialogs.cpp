/*
 * Opens the dialogs that screens ask for, through the doors in screens, and decides whether each
 * may appear now. The conditions come from the running game, the account, the configuration and a
 * few flags kept here, which hold back repeated rewards, update requests and pushed dialogs.
 */
#include "Constants/ChannelIds.h"
#include "Data/Texts.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Screens.h"
#include "Service/Game/Stakes.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"
#include "base/Clock.h"

void UiService::pushPrizeDialog()
{
    // The exchange sets the flag on the first call whatever was pushed, so later calls stop here
    // while it stays set.
    if (std::exchange(m_isShowPush, true) || m_pushData != "PrizeDialog")
        return;
    m_pushData.clear();
    screens::prizeWheel(FromHome);
}

// The answer tells the caller whether the dialog was opened.
bool UiService::showCheckInDialog()
{
    if (GameService::getInstance()->getIsGaming() || !PlayerService::getInstance()->isShowReward())
        return false;
    showCheckInDialog2(false);
    return true;
}

void UiService::showCheckInDialog2(bool waits) { screens::checkIn(waits); }

void UiService::showSelectPlayerDialog(int gameMode, int gameType, const std::string& roomCode,
    std::function<void()> onBack, int playerCount, int createType)
{
    screens::gameSetup(EM_GAME_MODE(gameMode), EM_GAME_TYPE(gameType), playerCount,
        EM_CREATE_TYPE(createType), roomCode, std::move(onBack));
}

// The rankings need a Facebook login; without one the login starts and no ranking opens.
void UiService::showRank()
{
    if (UserDao::getInstance()->getFacebookLogin())
        screens::rankings();
    else
        PlatformService::getInstance()->faceBookLogin();
}

void UiService::wakeSuccess(int gold)
{
    // Stops showWakeReward from asking for the reward again.
    m_isWakeRewardGiven = true;
    screens::loginReward(gold);
}

bool UiService::showWakeReward()
{
    constexpr int wakeUp = 1;
    if (PlatformService::getInstance()->wakeReward() && !m_isWakeRewardGiven)
        addGoldByType(wakeUp);
    return true;
}

void UiService::addGoldByType(int type) { PlayerService::getInstance()->sendWakeReward(type); }

void UiService::sendUpdate()
{
    if (!m_isUpdateNoticeShown)
        PlayerService::getInstance()->sendUpdateRequent();
}

// The server does not know the player's language: its own notices are keys of the text table.
static bool showNotice(const Door<screens::Text>& notice, const std::string& text)
{
    const std::string known = Texts::getNameByNode(text);
    // A text that is no key is shown as it came. An empty one opens nothing and counts as not
    // shown.
    return !text.empty() && notice(known.empty() ? text : known);
}

void UiService::showUpdateDialog(const std::string& text)
{
    // showNotice stands on the left so that it runs even when the flag is set already. Once true,
    // the flag stays true, and sendUpdate asks no more.
    m_isUpdateNoticeShown = showNotice(screens::updateNotice, text) || m_isUpdateNoticeShown;
}

void UiService::showGameNotice(const std::string& text) { showNotice(screens::whatsNew, text); }

void UiService::showLevelUpDialog(int level, int type)
{
    constexpr float afterTheCoins = 0.8f;
    // Level and type are captured by value, since the dialog opens after this call has returned.
    if (auto* scene = Stage::get().scene())
        scene->once("LevelUpDialog", afterTheCoins, [level, type] { screens::levelUp(level, type); });
}

void UiService::showFeedSuccess() { screens::feedbackSent(); }

// Asks for a rating on the Google Play channel, after at least two wins in a row and three days
// after the last refusal. The clock is divided by 1000 to match seconds: 200000 since the refusal
// is too soon, 259200 is enough.
void UiService::showReminderDialog()
{
    constexpr std::int64_t threeDays = 3 * 24 * 60 * 60;
    auto* user = UserDao::getInstance();
    bool isGooglePlay = getChannelId().find(CHANNEL_GP) != std::string::npos;
    if (!isGooglePlay || user->getContinuousVictory() < 2
        || engine::clock::now() / 1000 - user->getRefuseTime() < threeDays)
        return;
    // Leaving the dialog stores the time from which the next three days run.
    if (auto* question = screens::reminder(RateUs))
        question->setLeaveCallback([] { UserDao::getInstance()->saveRefuseTime(); });
}

void UiService::offerVideoCoins()
{
    if (UserDao::getInstance()->getUserData()->getVideoReward()
        && GMConfigData::getIntForKey("isShowAdsAndVideo"))
        screens::reminder(VideoCoins);
}

void UiService::showGetCoinDialog(int gold) { screens::coinsReceived(gold); }
void UiService::showChatBuddyDialog(FriendsNet* buddy) { screens::buddyChat(buddy); }

void UiService::showPlayerStatsDialog(FriendsNet* buddy)
{
    StatisticsService::getInstance()->onEvent(9201, "buddies", "1");
    screens::buddyProfile(buddy);
}

void UiService::showLanguageDialog() { screens::language(); }

void UiService::showExitDialog()
{
    if (!screens::leaveGame.shown())
        screens::leaveGame();
}

// One question at a time: while one is open, a new one is dropped and neither of its callbacks is
// called.
void UiService::showExitConfirmDialog(int type, std::function<void()> onYes, std::function<void()> onNo)
{
    if (!screens::question.shown())
        screens::question(type, std::move(onYes), std::move(onNo));
}

void UiService::showOnlineSearchLayer(
    int playerCount, int stakeLevel, int gameType, int gameMode, int ownColor)
{
    UserDao::getInstance()->openPlayerEnterListener(); // some are faster than the screen
    if (gameMode == OnlineMatch)
        stakes::countSpentCoins(EM_GAME_TYPE(gameType), playerCount, stakeLevel);
    screens::search(playerCount, stakeLevel, EM_GAME_TYPE(gameType), EM_GAME_MODE(gameMode), ownColor);
}
