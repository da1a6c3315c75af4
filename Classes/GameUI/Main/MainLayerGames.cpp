/*
 * Switches between the two games and starts each of the four ways to play. A mode button goes
 * through startMode, which records mode and game before any dialog reads them; online modes first
 * pass whenOnline. In Ludo, once the guide allows it, they ask the server about a game left behind
 * through tryToConnection. If there is none, or no answer comes, noReconnection opens the dialog
 * for m_gameMode, provided the player pressed for a new game. Snakes skips both the rules and that
 * question.
 */
#include "GameUI/Main/MainLayer.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "Data/Texts.h"
#include "GameUI/Main/GuideDialog.h"
#include "GameUI/SelectLayer/ChooseModeDialog.h"
#include "GameUI/SelectLayer/MultiSelectDialog.h"
#include "GameUI/SelectLayer/SelectRoomDialog.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/GameProperty.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Profile.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"
#include "draw/Frame.h"

// --- The two games

static bool isSnakesOpen() { return OwnAccount::getLevel() > 1; }

void MainLayer::onToLudo()
{
    if (m_gameType != Ludo)
        changeMode(Ludo);
}

void MainLayer::onToSnake()
{
    if (m_gameType == SnakesAndLadders)
        return;
    // Level 1 gets the notice, level 2 the change. The check comes after the one for the present
    // game, so a player already there is not told it is locked.
    if (!isSnakesOpen())
        Notices::showCommonDialog(Texts::getNameByNode("unlockSnakeLabel"), 2);
    else
        changeMode(SnakesAndLadders);
}

// The present menu goes; its end brings the other one.
void MainLayer::changeMode(EM_GAME_TYPE type)
{
    fold();
    setIsClick(false);
    // The timeline belongs to the menu that leaves, hence the opposite of the new type.
    playTimeline(type == Ludo ? "TlSnakeOut" : "TlLudoOut");
    // Changes before the old menu has left, so tabs, sky and lock switch at once while clicks are
    // still off.
    m_gameType = type;
    showGameType();
    Profile::savGameType(type);
}

void MainLayer::showMenu(EM_GAME_TYPE type)
{
    setIsClick(false);
    playTimeline(type == Ludo ? "TlLudoIn" : "TlSnakeIn");
}

void MainLayer::showGameType()
{
    m_evening.show(m_gameType);
    m_toLudo->setSelected(m_gameType == Ludo);
    m_toSnake->setSelected(m_gameType == SnakesAndLadders);
    // A task may have led there before its time.
    m_snakeLock->setVisible(m_gameType == Ludo && !isSnakesOpen());
    m_friendsFrame->setVisible(m_gameType == Ludo);
    m_hotIcon->setVisible(m_gameType == Ludo);
    // Loaded at the first change to snakes and kept by the layer. If loading fails the pointer
    // stays null, and the next call tries again.
    if (m_gameType == SnakesAndLadders && !m_snakeSky) { // decoded while the other menu leaves
        frames::prepareSheet("ui/Main/HomeSnakes.plist");
        m_snakeSky = Texture::load("ui/Main/HomeBG_Snake.jpg");
        if (m_snakeSky)
            m_snakeSky->prepare();
    }
}

// --- The four ways to play

void MainLayer::startMode(EM_GAME_MODE mode)
{
    StatisticsService::getInstance()->statisticsMainLayer(PageType::Hidden);
    fold();
    m_gameMode = mode;
    GameProperty::choose(m_gameType, mode);
    // The guide below knows Ludo only, so snakes leaves its stored mode and type untouched.
    if (m_gameType == SnakesAndLadders)
        return;
    auto* guide = GuideService::getInstance();
    guide->setGGameMode(mode);
    guide->setGGameType(m_gameType);
    if (!guide->isOldGuideEnd() && (mode == AgainstComputer || !guide->openGuide()))
        PlatformService::getInstance()->onEventOneByOne(
            events::guidedGameOpened, {"guide_StartGame", std::to_string(mode)});
}

void MainLayer::onPlayVsAI()
{
    startMode(AgainstComputer);
    if (m_gameType == SnakesAndLadders)
        GameSetupDialog::startGame(
            {0, 1, 2, 3}, {Texts::getNameByNode("YOU"), "", Texts::getNameByNode("COMPUTER"), ""}, 2);
    else if (GuideService::getInstance()->isOldGuideEnd())
        chooseRules([this] { choosePlayers(); });
    else
        GuideService::getInstance()->guideAIStartGame(Classic);
}

void MainLayer::onPlayLocalMulti()
{
    startMode(PassAndPlay);
    const auto setUp = [type = m_gameType] { SceneManager::open<MultiSelectDialog>(type); };
    if (m_gameType == SnakesAndLadders)
        setUp();
    else
        chooseRules(setUp);
}

// The player comes home faster than the line, which may still be on its way from a friends' room.
void MainLayer::whenOnline(std::function<void()> then)
{
    constexpr float pause = 0.1f;
    fold();
    const bool isOnItsWay =
        CommandHandler::getInstance()->isOnItsWay() || (m_awaitsLine && !CommandHandler::isOnline());
    Notices::showLoading(isOnItsWay);
    if (isOnItsWay)
        once("whenOnline", pause, [this, then] { whenOnline(then); });
    else if (Notices::checkInternet())
        then();
}

void MainLayer::onOnLineMulti()
{
    whenOnline([this] { playOnline(); });
}

void MainLayer::onPlayWithFriends()
{
    whenOnline([this] { playWithFriends(); });
}

void MainLayer::playOnline()
{
    cancel("tryToConnection"); // by the time it asks the player may have another seat
    // Has to precede tryToConnection, because noReconnection later chooses the dialog by the mode
    // stored here.
    startMode(OnlineMatch);
    if (m_gameType == SnakesAndLadders) {
        SceneManager::open<SelectRoomDialog>();
        return;
    }
    if (GuideService::getInstance()->isNewGuideEnd())
        return tryToConnection(Rejoining::AtOnce);
    // The wait for the room is set up before the request leaves, so that the answer finds someone
    // listening.
    Notices::showLoadingUntil(messages::enterRoom, this,
        [this] { GuideService::getInstance()->guideOnlineStartGame(m_gameType, m_gameMode); });
    constexpr int players = 2, lowestStake = 1, forLearning = 1;
    GameRequests::enterNetRoom(players, lowestStake, Ludo, OnlineMatch, "", forLearning);
}

void MainLayer::playWithFriends()
{
    cancel("tryToConnection");
    startMode(FriendsRoom);
    PlatformService::getInstance()->onEventOneByOne(events::friendsRoom, {"1", "1"});
    if (m_gameType == SnakesAndLadders)
        screens::friendsRoom(m_gameType, FromHome);
    else
        tryToConnection(Rejoining::AtOnce);
}

void MainLayer::chooseRules(std::function<void()> onChosen)
{
    SceneManager::open<ChooseModeDialog>(std::move(onChosen));
}

void MainLayer::choosePlayers() { screens::gameSetup(m_gameMode, m_gameType, 2, FromHome, "", {}); }

// --- Back into an online game that was left behind. The server is asked before each new one.

void MainLayer::tryToConnection(Rejoining::Wish wish)
{
    // The wish only adds up: a press during the automatic question is remembered, and a later
    // AskFirst does not erase it.
    m_wantsNewGame = m_wantsNewGame || wish == Rejoining::AtOnce;
    // With a question already out, nothing more is sent. Say the automatic one left at 0 s and the
    // player presses at 1 s: the sign shows for 1.5 s, and if no answer comes, noAnswer at 5 s
    // still opens the new game.
    if (m_isReconnecting) {
        Notices::showLoading(true, "", GeneralLoading);
        once("closeLoading2", 1.5f, [this] {
            m_isReconnecting = false;
            Notices::showLoading(false, "", GeneralLoading);
        });
    } else if (CommandHandler::isOnline()) {
        m_isReconnecting = true;
        Notices::showLoading(true, "", RejoinLoading);
        Rejoining::sendReConnection(wish);
        cancel("closeLoading"); // of the last question
        once("closeLoading", 5, [this] { noAnswer(); });
    } else {
        endRejoin();
    }
}

void MainLayer::endRejoin()
{
    // Both timers must go, or one from a finished question could close the sign of the next or
    // report a lost answer for it.
    cancel("closeLoading");
    cancel("closeLoading2");
    m_isReconnecting = false;
    for (const int loading : {GeneralLoading, RejoinLoading})
        Notices::showLoading(false, "", loading);
}

// A lost answer must not cost the player the press.
void MainLayer::noAnswer()
{
    // Without internet the wish is dropped, so noReconnection only tidies up and opens nothing.
    m_wantsNewGame = m_wantsNewGame && Notices::checkInternet();
    noReconnection();
}

// There is none: a new game, then, if the player has asked for one.
void MainLayer::noReconnection()
{
    endRejoin();
    // The wish is used up even if the rules dialog is already open; otherwise it would open a
    // second game after a later automatic question.
    if (!std::exchange(m_wantsNewGame, false) || SceneManager::isNodeAlreadyAdded<ChooseModeDialog>())
        return;
    if (m_gameMode == OnlineMatch)
        chooseRules([this] { choosePlayers(); });
    if (m_gameMode == FriendsRoom)
        screens::friendsRoom(m_gameType, FromHome);
}

// --- Back key

bool MainLayer::onKeyReleased(Key key)
{
    if (key != Key::Back)
        return false;
    auto* views = SceneManager::getInstance();
    // Returning true swallows the key: a guide, a spin or a general loading sign must not be left
    // halfway.
    if (SceneManager::isNodeAlreadyAdded<GuideDialog>() || UiService::getInstance()->getIsSpining()
        || Stage::get().scene()->child(GeneralLoading))
        return true;
    // Open views get the key through the base class; only the bare home screen asks about leaving.
    if (views->isHaveViewData())
        return LayoutLayer::onKeyReleased(key);
    fold();
    Dialogs::showExitConfirmDialog(LeaveTheApp, {});
    return true;
}
