/*
 * Brings the home screen to life each time it is entered, and paces what follows with named
 * timers. onEnter fills the screen, starts the menu's timeline and hands over to
 * scheduleEntrySteps. Clicks stay off until onTimelineEnded hears that a menu has come in; there
 * the first entry of a run is told from later ones. firstInitData adds the steps that need the
 * account, and comeBack counts returns for the video reminder. The static flags outlive the layer,
 * so the run's first entry is handled once even if the layer is built anew.
 */
#include "GameUI/Main/MainLayer.h"

#include "Data/Texts.h"
#include "Data/UserSettings.h"
#include "GameUI/Main/EventLight.h"
#include "GameUI/Setting/LanguageDialog.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/CheckInDays.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/SoundService.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UiService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/Channel.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"
#include "draw/Sprite.h"
#include "stage/Rest.h"
#include "stage/Timers.h"

void MainLayer::onEnter()
{
    const FileDataManager::SaveTogether together; // counters that a new player does not have yet
    LayoutLayer::onEnter();
    initUserData();
    observeNews();
    // Locks clicks until the incoming timeline has ended, so a press cannot meet a half-built
    // menu.
    showMenu(m_gameType);
    greet();
    Notices::showMassageWithQueue();
    StatisticsService::getInstance()->statisticsMainLayer(PageType::Shown);
    AccountRequests::sendUserInfoData(false);
    for (Label* title : m_countTitles)
        title->setText(Texts::getNameByNode("PLAYERS") + ":");

    auto* tasks = TaskService::getInstance();
    tasks->firstQuestData();
    tasks->checkTaskRed();
    tasks->checkAchievementRed();
    GuideService::getInstance()->openGuide();
    GuideService::getInstance()->setEndGuideInMain(0);
    m_coinSlot->setVisible(Channel::isShowRewardVideo());
    m_freeCoins->setVisible(Channel::isShowRewardVideo());
    CheckInDays::sendQuestDaysReward();
    scheduleEntrySteps();
    PlatformService::getInstance()->showNorvaneAdSdk(1);

    // Looks every 0.3 s whether a view lies on top. With one open the layer rests, and the null
    // pointer ends the rest at the next look after it closes.
    every("rest", 0.3f, [this](float) { // under a dialog nobody looks
        letRest(SceneManager::getInstance()->isHaveViewData() ? this : nullptr);
    });
    once("flash", 0.5f, [this] { // the screen is seen before anything shines
        constexpr int flashTag = 101;
        // The screen can be entered again with the old flash still on the frame. Removing it by
        // its tag keeps two from lying over each other.
        m_friendsFrame->removeChildByTag(flashTag);
        UIUtil::setFlashEffect(
            m_friendsFrame, "MainLayer_Button_PlayWithFriends_Frame.png", "images/txk_1_1.png", flashTag);
        if (Node* flash = m_friendsFrame->child(flashTag))
            eventLight::takeTurns(flash, eventLight::Turn::Friends);
    });
    UiService::getInstance()->setIsShareInvited(false);
    initActivityUI();
    m_festival->initWithData([this] { fold(); });
    SceneManager::getInstance()->returnToMainLayer();
}

// One card after the other nods as the pawns march by: the picture moves for a second, then it rests.
void MainLayer::greet()
{
    constexpr float first = 0.5f, next = 0.25f, up = 0.12f, down = 0.2f;
    constexpr int nodding = 1;
    // Each round lasts exactly one march, so the cards never drift apart. The first starts after
    // 0.5 s, the fourth after 0.5 + 3 * 0.25 = 1.25 s, and the last wait fills up the remainder.
    // The fourth nod ends at 1.57 s, so a march must not be shorter than that.
    for (std::size_t i = 0; i < m_modeButtons.size(); ++i) {
        m_modeButtons[i]->stopAction(nodding); // the screen may come back
        const float before = first + next * float(i);
        m_modeButtons[i]->run(
            action::forever(action::sequence(action::wait(before),
                action::scaleTo(up, 1.035f).eased("sineOut"), action::scaleTo(down, 1).eased("sineInOut"),
                action::wait(eventLight::march - before - up - down))),
            nodding);
    }
}

// One thing after the other, so that nothing falls upon the player at once. Who leaves early misses the rest.
void MainLayer::scheduleEntrySteps()
{
    once("changeUrl", 0.5f, [] { CommandHandler::getInstance()->returnToMainServer(); });
    // whenOnline reads this flag: for up to five seconds a missing line counts as one still
    // coming, so a press waits instead of failing at once.
    m_awaitsLine = true;
    once("lineIsLate", 5, [this] { m_awaitsLine = false; });
    once("PrizeDialog", 0.2f, [] { Dialogs::pushPrizeDialog(); });
    once("GuideService", 0.3f, [this] { checkGuides(); });
    once("CheckInDialog", 0.5f, [this] { showCheckIn(); });
    // Both conditions are read now, not when the timer fires. By then s_firstEnter may already be
    // cleared, and the first entry of a run would get the advertisement too.
    if (s_shopAnswer == 0 && !s_firstEnter)
        once("PlatformServicePlayAD", 0.8f, [this] { playAdvertisements(); });
    once("UpdateDialog", 1.2f, [] {
        if (GuideService::getInstance()->endGuideCanShow())
            Dialogs::sendUpdate();
    });
}

// The first account record of a run is here.
void MainLayer::firstInitData()
{
    once("checkLoginReward1", 1, [this] { checkLoginReward(); });
    PlatformService::getInstance()->getRoomData();
    // playOnline and playWithFriends cancel this timer by its name, so the name must stay the same
    // in all three places. Whoever came through an invitation is not asked about an old game.
    once("tryToConnection", 1.5f, [this] {
        if (!UiService::getInstance()->getIsShareInvited())
            tryToConnection(Rejoining::AskFirst);
    });
    if (Channel::isFarsend())
        once("sendOrderData", 3, [] { PlayerService::getInstance()->sendOrderData(false); });
    once("autoCloseLoad", 5, [] { Notices::showLoading(false, "", GeneralLoading); });
}

// A change of game passes here twice. For Ludo to snakes, "TlLudoOut" ends and starts "TlSnakeIn",
// whose end then gives the clicks back. Names are compared by their beginning, so variants with a
// suffix count as well. Everything below the early returns therefore runs after each change of
// game, not just on entry.
void MainLayer::onTimelineEnded(const std::string& name)
{
    if (name.starts_with("TlLudoOut"))
        return showMenu(SnakesAndLadders);
    if (name.starts_with("TlSnakeOut"))
        return showMenu(Ludo);
    if (!name.starts_with("TlLudoIn") && !name.starts_with("TlSnakeIn"))
        return;
    setIsClick(true);
    // The exchange clears the flag before firstEntry runs, so no later menu can trigger it again
    // in this run.
    if (std::exchange(s_firstEnter, false))
        firstEntry();
    else
        Dialogs::showReminderDialog();
    askForLanguage();
    checkLoginReward();
}

void MainLayer::firstEntry()
{
    SoundService::getInstance()->loadSound(); // no picture of a game waits for them
    auto* platform = PlatformService::getInstance();
    platform->login(StoreAccount);
    AccountRequests::sendGameNotice();
    // While the language question is open, neither the language is passed on nor the first
    // advertisement scheduled; askForLanguage follows right after this.
    if (!settings::number(LanguageDialog::isAnswered))
        return;
    platform->getGameLanguage(Texts::getLanguage());
    once("PlayCP001", 2, [] { PlatformService::getInstance()->playAD(Interstitial, "cp_001"); });
}

// Whoever follows a friend's link is in the room before he could answer: he is asked when he is next at home.
void MainLayer::askForLanguage()
{
    if (!settings::number(LanguageDialog::isAnswered) && !UiService::getInstance()->getIsShareInvited())
        screens::language();
}

// Two kinds of "not now": an unfinished guide ends the attempt until the next entry, while missing
// data or an open dialog sets the same timer again and looks every half second. At level 1 it thus
// keeps looking until level 2 is reached, the screen is left or a guide steps in.
void MainLayer::showCheckIn()
{
    auto* guide = GuideService::getInstance();
    if (guide->isGuide(ClassicGuide) || guide->getEndGuideInMain() || !guide->isOldGuideEnd())
        return;
    // The account with the player's level and the server's days may still be on their way, and whatever is
    // open wants to be seen first.
    if (OwnAccount::getLevel() < 2 || CheckInDays::getRewardInfoList().empty() || Notices::isLevelUpDue()
        || screens::notice.shown() || screens::loginReward.shown()
        || SceneManager::getInstance()->isHaveViewData())
        return once("CheckInDialog", 0.5f, [this] { showCheckIn(); });
    if (Dialogs::showCheckInDialog())
        fold();
}

void MainLayer::playAdvertisements()
{
    auto* guide = GuideService::getInstance();
    if (!guide->endGuideCanShow() || !guide->isOldGuideEnd())
        return;
    PlatformService::getInstance()->playAD(Interstitial, "cp_002", {}, true);
    if (UiService::getInstance()->getIsExitGame()) {
        PlatformService::getInstance()->playAD(Interstitial, "cp_003");
        // Cleared once used, so that one finished game brings this second advertisement once.
        UiService::getInstance()->setIsExitGame(false);
    }
}

void MainLayer::checkLoginReward()
{
    // Called after each menu's arrival and once more after the first account record; a reward
    // other than zero keeps the request from being repeated.
    if (OwnAccount::getUserData()->getLoginReward() == 0)
        UserDao::getInstance()->loginReward();
}

void MainLayer::comeBack()
{
    once("showRateDialog", 0.5f, [] {
        // The first two returns of a run stop here and leave s_shopAnswer alone. From the third on
        // the answer is read and reset to 0, so a shop that said 1 silences the reminder for one
        // return only.
        if (++s_comeBacks < 3)
            return;
        constexpr int someVideos = 5;
        const int shopAnswer = std::exchange(s_shopAnswer, 0);
        if ((shopAnswer == 0 || shopAnswer == 2) && OwnAccount::getUserData()->getVideoReward() >= someVideos
            && GMConfigData::getIntForKey("isShowAdsAndVideo") != 0)
            screens::reminder(VideoCoins);
    });
}
