/*
 * Runs the search for opponents in an online match, from the first countdown to the start of the
 * game. onCreated() stores the match and startSearch() sets three repeating tasks going: the
 * countdown, the rolling heads and the check for players. onEnter() collects the players in
 * m_players, by their number. The search ends either with the coin timeline, whose end calls
 * startGame(), or in goHome() when time runs out.
 */
#include "GameUI/SelectLayer/OnlineSearchLayer.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "Data/Texts.h"
#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "GameUI/SelectLayer/HeadDrum.h"
#include "GameUI/SelectLayer/MarchCell.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/TimeUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Profile.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/SoundService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"
#include "draw/Sprite.h"

static const Answers<OnlineSearchLayer> door{screens::search};

static constexpr int patience = 45; // seconds

void OnlineSearchLayer::onCreated(int playerCount, int stakeLevel, int gameType, int gameMode, int ownColor)
{
    // All of this must be stored before startSearch(), which picks timelines, statistics and
    // scenery by it.
    m_playerCount = playerCount;
    m_stakeLevel = stakeLevel;
    m_gameType = EM_GAME_TYPE(gameType);
    m_gameMode = EM_GAME_MODE(gameMode);
    m_ownColor = ownColor;
    setClassName(StringUtil::getGString("Match_%d_%d_%d", gameMode, gameType, playerCount));
    startSearch();
}

// Closes the count opened in startSearch(). Standing in the destructor, it covers every way out,
// whether the game starts or the player goes home.
OnlineSearchLayer::~OnlineSearchLayer()
{
    StatisticsService::getInstance()->statisticsOther(
        "Match", m_gameMode, m_gameType, m_playerCount, PageType::Hidden);
}

void OnlineSearchLayer::bind(LayoutBinder& layout)
{
    m_evening.bind(layout);
    layout.member("middleNode", m_middleNode);
    layout.member("marchCCB", m_marches[0]);
    layout.member("snakeMarchCCB", m_marches[1]);
    layout.member("matchCountDownLabel", m_countDown);
    layout.member("oMSLText1Label", m_playersText);
    layout.member("totalPlayerNumLabel", m_playersOnline);
    layout.member("playersOnlineSlice", m_playersChip);
    layout.member("playerNameLabel", m_name);
    layout.member("playerHeadSprite", m_head);
    layout.member("playerNationFlagSprite", m_flag);
    layout.member("playerTrimCCB", m_trim);
    layout.members("enemy%dNameLabel", m_names);
    layout.members("enemy%dHeadSprite", m_heads);
    layout.members("enemy%dNationFlagSprite", m_flags);
    layout.members("enemy%dTrimCCB", m_trims);
    layout.members("enemy%dSeatNode", m_seats);
    layout.members("enemy%dLightSlice", m_lights);
    layout.members("enemy%dDustNode", m_dust);
    layout.members("enemy%dHeadRollNode", m_drums);
    layout.call("onAllThere", &OnlineSearchLayer::onAllThere);
    layout.call("onStakes", &OnlineSearchLayer::onStakes);
    layout.click("onBack", &OnlineSearchLayer::onBack, BNTStauts::Keep);
}

// "Searching" while places are free, then "Coins".
void OnlineSearchLayer::playTimeline(const char* step)
{
    // Ludo has timelines for each player count: four players and "CoinsIn" give "TlLudo4PCoinsIn".
    // The other game has one set, as in "TlSnakeCoinsIn".
    const std::string game =
        m_gameType == Ludo ? StringUtil::getGString("Ludo%dP", m_playerCount) : std::string("Snake");
    LayoutLayer::playTimeline("Tl" + game + step);
}

void OnlineSearchLayer::startSearch()
{
    StatisticsService::getInstance()->statisticsOther(
        "Match", m_gameMode, m_gameType, m_playerCount, PageType::Shown);
    // Without this, the Back key would not reach onKeyReleased().
    setHearsKeys(true);
    m_evening.fitToScreen(size(), m_middleNode);
    m_evening.show(m_gameType);
    playTimeline("SearchingNormal");
    showPlaces();
    initUserData();

    // Set before the first timer() call, which measures from it. That call and the headScroll()
    // below run at once, because the repeating tasks first fire after their interval.
    m_startTime = TimeUtil::currentTimeMillis();
    timer();
    every("timer", 1, [this](float) { timer(); });
    headScroll();
    every("headScroll", headSeconds, [this](float) { headScroll(); });
    every("checkPlayer", 2, [this](float) { checkPlayer(); });
}

void OnlineSearchLayer::initUserData()
{
    showOwnHead(m_head);
    m_trim->setTrimCell(Profile::getTrimId());
    showPlayerName(m_name, Profile::getPlayerName());
    showFlag(m_flag, Profile::getNationId());
}

void OnlineSearchLayer::onEnter()
{
    LayoutLayer::onEnter();
    GameService::getInstance()->setIsSearching(true);
    // Listen first, then take over those who came earlier, and only then close the listener in
    // UserDao, so that nobody falls between the two. The assignment replaces the whole map; later
    // arrivals are added by number, and one who enters twice overwrites the old entry.
    observe(this, messages::playerEnter,
        [this](PlayerData& player) { m_players[player.getPlayerNum()] = &player; });
    observe(this, messages::onlineGameTimeout, &OnlineSearchLayer::goHome);
    observe(this, messages::getPlayerCount, &OnlineSearchLayer::showPlayersOnline);

    // Some were faster than this screen.
    auto* user = UserDao::getInstance();
    m_players = user->getPlayerDataList();
    user->closePlayerEnterListener();
    GameRequests::sendOnlinePlayerCount(m_gameType, m_gameMode);
}

void OnlineSearchLayer::onExit()
{
    GameService::getInstance()->setIsSearching(false);
    // Ends the observing begun in onEnter(), so no message reaches a screen that has been left.
    unobserveAll(this);
    LayoutLayer::onExit();
}

void OnlineSearchLayer::showPlayersOnline(int count)
{
    m_playersText->setText(Texts::getNameByNode("PLAYERS") + " ");
    m_playersOnline->setText(std::to_string(count));
    constexpr float ends = 36;
    Node* chip = m_playersText->parent();
    chip->setVisible(true);
    // The width depends on both texts, so they are set first: 100 and 50 wide with 36 for the ends
    // make 186. The background slice then takes the same size.
    chip->setSize({m_playersText->size().width + m_playersOnline->size().width + ends, chip->size().height});
    m_playersChip->setSize(chip->size());
    UIUtil::calculateTheLocation({m_playersText, m_playersOnline});
}

void OnlineSearchLayer::timer()
{
    // Taken from the clock instead of counting calls, so late ticks do not lengthen the wait.
    // After 12700 ms, 12 seconds have passed and 33 are left.
    const auto waited = (TimeUtil::currentTimeMillis() - m_startTime) / 1000;
    // std::max needs two arguments of one type, hence 0LL; it also keeps the label from going
    // below zero.
    m_secondsLeft = int(std::max(patience - waited, 0LL));
    m_countDown->setText(TimeUtil::GetMinAndSec(m_secondsLeft));
    // Time running out does not matter once everybody is there: the coin timeline then leads to
    // the start.
    if (m_secondsLeft > 0 || areAllThere())
        return;
    GameRequests::sendQuitGameRoom();
    goHome();
}

// --- The end of the search

void OnlineSearchLayer::onTimelineEnded(const std::string& name)
{
    // The ending fits the coin timelines of both games and each player count, but not
    // "SearchingNormal".
    if (name.ends_with("CoinsIn"))
        startGame();
}

void OnlineSearchLayer::onAllThere() { march().leap(); }
void OnlineSearchLayer::onStakes() { SoundService::getInstance()->playEffect("yx_Coins"); }

void OnlineSearchLayer::startGame()
{
    // Reports the seconds left at the last tick, not the seconds waited.
    PlatformService::getInstance()->onEventOneByOne(events::matchFound, {"1", std::to_string(m_secondsLeft)});
    // Seating comes before the players are handed to the game.
    GameService::seatOnline(m_players, m_ownColor);
    GameService::getInstance()->startPlayGame({.type = m_gameType,
        .mode = m_gameMode,
        .playerCount = m_playerCount,
        .players = m_players,
        .room = RefPtr<RoomInfo>(Catalogue::getRoomInfo(m_playerCount, m_stakeLevel))});
}

// Reached from timer() and from the timeout message. The running game is given up before the home
// screen opens; the request to quit the room is sent by timer() alone.
void OnlineSearchLayer::goHome()
{
    GameService::getInstance()->gameDestroy(LeaveGame);
    screens::home();
}

void OnlineSearchLayer::onBack() { Dialogs::showExitDialog(); }

bool OnlineSearchLayer::onKeyReleased(Key key)
{
    // Back asks before leaving, but not while other views are open; then the base class handles
    // the key.
    if (key != Key::Back || SceneManager::getInstance()->isHaveViewData())
        return LayoutLayer::onKeyReleased(key);
    onBack();
    return true;
}
