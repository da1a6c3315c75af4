/*
 * Ties the home screen to the messages sent around the game and answers them. Once observeNews has
 * run, a message calls its handler here, which changes this screen's nodes, opens another screen,
 * reports an event or asks the server for data. The handlers share the screen's game type and
 * mode, and flags that remember what the player wanted before a login or connection was needed.
 * Such a flag is used up when it is acted upon, so a later login for another reason does not open
 * the same screen again.
 */
#include "GameUI/Main/MainLayer.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "Data/PlayerCountValue.h"
#include "Data/RoomNet.h"
#include "GameUI/Main/RedDot.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/Festival.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Profile.h"
#include "Service/Game/RoomLinks.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/Channel.h"
#include "Service/Platform/PlatformService.h"
#include "stage/Stage.h"
#include "text/Label.h"

void MainLayer::observeNews()
{
    observe(this, messages::updataRed, &MainLayer::updataRed);
    observe(this, messages::connect, &MainLayer::openShop);
    observe(this, messages::watchVedioSuccess, &MainLayer::showVedioDialog);
    observe(this, messages::loginReward, &MainLayer::showLoginReward);
    observe(this, messages::checkPrize, &MainLayer::checkPrize);
    observe(this, messages::checkForeground,
        [] { CommandHandler::getInstance()->updateUserData(); }); // after a night it is another day
    observe(this, messages::flushUserData, &MainLayer::initUserData);
    observe(this, messages::updataImage, &MainLayer::updateHead);
    observe(this, messages::getPlayerCountUi,
        [this](const PlayerCountValue& counts) { initPlayerCount(&counts); });
    observe(this, messages::mainlayerGotogameChangeType, &MainLayer::goToChangeType);
    observe(this, messages::mainlayerReconnection, [this] {
        // The wish for a new game is dropped before endRejoin runs, since the player is going back
        // to the old one.
        m_wantsNewGame = false;
        endRejoin();
    });
    observe(this, messages::mainlayerCanntReconnection, &MainLayer::noReconnection);
    observe(this, messages::mainlayerOpenActivity, &MainLayer::openActivity);
    observe(this, messages::changeUrlSuccessShareRoom, [] { RoomLinks::joinRoom(); });
    observe(this, messages::enterRoomShareInvited, [](RoomNet* room) { RoomLinks::shareInGame(room); });
    observe(this, messages::initActivityUiBySwitch, &MainLayer::initActivityUI);
    observe(this, messages::loginFbSuccessBuddy, [this] {
        // The exchange stands first so that this login uses up the wish even when another view is
        // open. Placed after the view test, the wish would survive and open the rankings at some
        // later login.
        const bool isWanted = std::exchange(m_wantsRankings, false)
            && !SceneManager::getInstance()->isHaveViewData(); // which may have asked for the login, too
        if (isWanted && Profile::getFacebookLogin() && Notices::checkOnline())
            Dialogs::showRank();
    });
}

void MainLayer::updataRed(const std::string& dot)
{
    // A dot of another area reads as -1 and leaves the button alone: "mail_1" changes nothing
    // here, "buddy_0" hides the buddies' dot.
    if (const int buddies = redDot::read(dot, "buddy_"); buddies == 0 || buddies == 1)
        m_buddiesDot->setVisible(buddies == 1);
    const int reward = redDot::read(dot, "reward_");
    // News of a reward counts from level 2 on, but a 0 takes the mark away at any level.
    if (reward == 0 || (reward == 1 && OwnAccount::getLevel() > 1))
        m_coinSlot->getSlotNoticeMarkSprite()->setVisible(reward == 1);
}

void MainLayer::askPlayerCount() { GameRequests::sendOnlinePlayerCount(); }

// How many play each kind of game now. Where it is unknown or nobody plays, the title stands alone.
void MainLayer::initPlayerCount(const PlayerCountValue* now)
{
    // The order is versus, local, match, friend, and index i must mean the same mode in the count
    // nodes, titles and heights used below. Without data the zeros stay.
    std::array<int, 4> counts{};
    if (now && m_gameType == Ludo)
        counts = {now->getVsFly(), now->getLocalFly(), now->getMatchFly(), now->getFriendFly()};
    else if (now)
        counts = {now->getVsSnake(), now->getLocalSnake(), now->getMatchSnake(), now->getFriendSnake()};
    for (std::size_t i = 0; i < counts.size(); ++i) {
        const bool isPlayed = counts[i] > 0;
        // Without data the whole count node goes. With data but nobody playing, the node stays and
        // its two texts are hidden.
        m_countNodes[i]->setVisible(now);
        for (Label* text : {m_countTitles[i], m_counts[i]})
            text->setVisible(isPlayed);
        m_counts[i]->setText(" " + StringUtil::formatIntComma(counts[i]));
        // Placed after setText, because the width of the pair depends on the new number.
        UIUtil::calculateTheLocation({m_countTitles[i], m_counts[i]});
        Node* title = m_modeTitles[i];
        // Halfway between the title's usual height and the count, and 8 higher: with 60 and 20 the
        // title goes to 48. It starts from the stored height, not the present one, so repeated
        // calls do not make the title wander.
        const float alone = (m_titleHeights[i] + m_countNodes[i]->position().y) / 2 + 8;
        title->setPosition(title->position().x, isPlayed ? m_titleHeights[i] : alone);
    }
}

void MainLayer::openShop(int connected)
{
    // A failed connection returns before the exchange and keeps the wish for the next one. A
    // successful one uses it up.
    if (connected != 1 || !std::exchange(m_wantsShop, false))
        return;
    const bool hasOwnStore = Channel::isFarsend();
    if (hasOwnStore)
        PlatformService::getInstance()->onEventOneByOne(events::channelStoreOpened, {"1", "1"});
    const auto& shop = hasOwnStore ? screens::channelStore : screens::shop;
    // The answer goes to a static, so the callback needs no pointer to a screen that may be gone
    // by then.
    shop([](int answer) { s_shopAnswer = answer; });
}

void MainLayer::showVedioDialog(int coins)
{
    // A second message while the prize is still on show does not open it twice.
    if (!screens::coinsWon.shown())
        screens::coinsWon(coins, VideoPrize);
}

// The coins of a day.
void MainLayer::showLoginReward(int reward)
{
    auto* tasks = TaskService::getInstance();
    // With a reward of 0 the login counts for no task or achievement, but the day's tasks are
    // still asked for.
    if (reward != 0) {
        tasks->onTask(LoginTask);
        tasks->onAchievement(LoginAchievement);
    }
    constexpr int loginReward = 6;
    PlatformService::getInstance()->onEventDiamondByOther(loginReward, reward);
    tasks->askForDay();
    if (!Festival::completedYesterday())
        return;
    Scene* scene = Stage::get().scene(); // goes on when the player has left this screen
    scene->once("sendLudoFestivalData1", 0.5f, [] { Festival::sendLudoFestivalData(true, ""); });
    // Two seconds after the request the loading cover is told to go, whether or not an answer has
    // come.
    scene->once(
        "sendLudoFestivalDataCloseLoading1", 2.5f, [] { Notices::showLoading(false, "", FestivalLoading); });
}

// A task sends the player to the game that it counts.
void MainLayer::goToChangeType(const GameChoice& choice)
{
    // The mode is taken over even if the game type already fits. The switch goes to the other of
    // two games, not to tempType itself, so a third game would need more than this test.
    m_gameMode = choice.tempMode;
    if (choice.tempType != m_gameType)
        changeMode(m_gameType == Ludo ? SnakesAndLadders : Ludo);
}

void MainLayer::initActivityUI()
{
    const bool isFestival = UiService::getInstance()->isStartFestival();
    m_festival->setVisible(isFestival);
    for (Node* node : m_festivalNodes)
        node->setVisible(isFestival);
    // Reported on each call while the festival runs, so a repeated switch message counts again.
    if (isFestival)
        PlatformService::getInstance()->onEventOneByOne(events::festivalSeen, {"1", "1"});
}

void MainLayer::openActivity()
{
    if (!UiService::getInstance()->isStartFestival())
        return;
    PlatformService::getInstance()->onEventOneByOne(events::festivalOpened, {"openLudoFestival", "1"});
    Festival::sendLudoFestivalData(false, "");
}
