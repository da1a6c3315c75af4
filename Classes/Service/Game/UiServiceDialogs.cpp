#include "Constants/ChannelIds.h"
#include "GameUI/Friends/FriendsSearchingLayer.h"
#include "GameUI/GoldPrize/PrizeDialog.h"
#include "GameUI/Main/Activity/CheckInDialog.h"
#include "GameUI/Main/Activity/GetDialog.h"
#include "GameUI/Main/Activity/LevelUpDialog.h"
#include "GameUI/Main/Activity/LoginRewardDialog.h"
#include "GameUI/Main/ChatBuddy/ChatBuddyDialog.h"
#include "GameUI/Main/ExitConfirmDialog.h"
#include "GameUI/Main/ExitDialog.h"
#include "GameUI/Main/ReminderDialog.h"
#include "GameUI/Main/UpdateNoticeDialog.h"
#include "GameUI/Main/WhatsNewDialog.h"
#include "GameUI/Rank/FeedbackSentNoticeDialog.h"
#include "GameUI/Rank/PlayerStatsDialog.h"
#include "GameUI/Rank/RankDialog.h"
#include "GameUI/SelectLayer/OnlineSearchLayer.h"
#include "GameUI/SelectLayer/SelectPlayerNumAndColorDialog.h"
#include "GameUI/Setting/LanguageDialog.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Stakes.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"
#include "base/Clock.h"

namespace {

void open(const char* name, RefPtr<LayoutLayer> view)
{
    SceneManager::getInstance()->addNodeToScene(name, std::move(view));
}

} // namespace

void UiService::pushPrizeDialog()
{
    if (std::exchange(m_isShowPush, true) || m_pushData != "PrizeDialog")
        return;
    m_pushData.clear();
    open("PrizeDialog", PrizeDialog::createInstance());
}

bool UiService::showCheckInDialog()
{
    if (GameService::getInstance()->getIsGaming() || !PlayerService::getInstance()->isShowReward())
        return false;
    showCheckInDialog2(false);
    return true;
}

void UiService::showCheckInDialog2(bool askedFor)
{
    open("CheckInDialog", CheckInDialog::createInstance(askedFor));
}

void UiService::showSelectPlayerDialog(int gameMode, int gameType, const std::string& roomCode,
    std::function<void()> onBack, int playerCount, int createType)
{
    auto dialog = SelectPlayerNumAndColorDialog::createInstance(
        EM_GAME_MODE(gameMode), EM_GAME_TYPE(gameType), playerCount, createType);
    if (!dialog)
        return;
    dialog->setRoomCode(roomCode);
    dialog->setBackCallback(std::move(onBack));
    open("SelectPlayerNumAndColorDialog", dialog);
}

void UiService::showRank()
{
    if (UserDao::getInstance()->getFacebookLogin())
        open("RankDialog", RankDialog::createInstance());
    else
        PlatformService::getInstance()->faceBookLogin();
}

void UiService::wakeSuccess(int gold)
{
    m_isWakeRewardGiven = true;
    open("LoginRewardDialog", LoginRewardDialog::createInstance(gold));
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

void UiService::showUpdateDialog(const std::string& text)
{
    m_isUpdateNoticeShown = true;
    open("UpdateNoticeDialog", UpdateNoticeDialog::createInstance(text));
}

void UiService::showGameNotice(const std::string& text)
{
    open("WhatsNewDialog", WhatsNewDialog::createInstance(text));
}

void UiService::showLevelUpDialog(int level, int type)
{
    constexpr float afterTheCoins = 0.8f;
    if (auto* scene = Stage::get().scene())
        scene->once("LevelUpDialog", afterTheCoins,
            [level, type] { open("LevelUpDialog", LevelUpDialog::createInstance(level, type)); });
}

void UiService::showFeedSuccess()
{
    open("FeedbackSentNoticeDialog", FeedbackSentNoticeDialog::createInstance());
}

void UiService::showReminderDialog()
{
    constexpr int rateUs = 0;
    constexpr std::int64_t threeDays = 3 * 24 * 60 * 60;
    auto* user = UserDao::getInstance();
    bool isGooglePlay = getChannelId().find(CHANNEL_GP) != std::string::npos;
    if (!isGooglePlay || user->getContinuousVictory() < 2
        || engine::clock::now() / 1000 - user->getRefuseTime() < threeDays)
        return;
    auto dialog = ReminderDialog::createInstance(rateUs);
    if (dialog)
        dialog->setLeaveCallback([] { UserDao::getInstance()->saveRefuseTime(); });
    open("ReminderDialog", dialog);
}

void UiService::offerVideoCoins()
{
    constexpr int videoCoins = 1;
    if (UserDao::getInstance()->getUserData()->getVideoReward()
        && GMConfigData::getIntForKey("isShowAdsAndVideo"))
        open("ReminderDialog", ReminderDialog::createInstance(videoCoins));
}

void UiService::showGetCoinDialog(int gold) { open("GetDialog", GetDialog::createInstance(gold)); }
void UiService::showChatBuddyDialog(FriendsNet* buddy)
{
    open("ChatBuddyDialog", ChatBuddyDialog::createInstance(buddy));
}

void UiService::showPlayerStatsDialog(FriendsNet* buddy)
{
    StatisticsService::getInstance()->onEvent(9201, "buddies", "1");
    open("PlayerStatsDialog", PlayerStatsDialog::createInstance(buddy));
}

void UiService::showLanguageDialog() { open("LanguageDialog", LanguageDialog::createInstance()); }

void UiService::showExitDialog()
{
    if (!SceneInterface::isNodeAlreadyAdded<ExitDialog>())
        open("ExitDialog", ExitDialog::createInstance());
}

void UiService::showExitConfirmDialog(int type, std::function<void()> onYes, std::function<void()> onNo)
{
    if (!SceneInterface::isNodeAlreadyAdded<ExitConfirmDialog>())
        open("ExitConfirmDialog", ExitConfirmDialog::createInstance(type, std::move(onYes), std::move(onNo)));
}

void UiService::showOnlineSearchLayer(
    int playerCount, int stakeLevel, int gameType, int gameMode, int ownColor)
{
    UserDao::getInstance()->openPlayerEnterListener(); // some are faster than the screen
    if (gameMode == OnlineMatch)
        stakes::countSpentCoins(EM_GAME_TYPE(gameType), playerCount, stakeLevel);
    auto layer = OnlineSearchLayer::createInstance(playerCount, stakeLevel, gameType, gameMode, ownColor);
    SceneManager::getInstance()->replaceScene(
        layer, StringUtil::getGString("Match_%d_%d_%d", gameMode, gameType, playerCount));
}

void UiService::showFriendsSearchingLayer(
    int gameType, int playerCount, int colorIndex, int roomIndex, const std::string& code)
{
    auto layer = FriendsSearchingLayer::createInstance(gameType, playerCount, colorIndex, roomIndex, code);
    SceneManager::getInstance()->replaceScene(
        layer, StringUtil::getGString("SearchingLayer_4_%d_0", gameType));
}
