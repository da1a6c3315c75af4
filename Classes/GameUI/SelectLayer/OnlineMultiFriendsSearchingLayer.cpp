/*
 * Shows a friends' room as it fills and plays the coins before the game starts. The room itself
 * (players, numbers, owner, stake) is held by FriendsLobby; join() has to run before anything here
 * reads it. showPlayers() rebuilds all seats from players() and then works out who may start.
 * begin() plays the coin timeline, and its end, heard in onTimelineEnded(), starts the game.
 */
#include "GameUI/SelectLayer/OnlineMultiFriendsSearchingLayer.h"

#include "Data/Messages.h"
#include "Data/Texts.h"
#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Main/ShareGame.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "GameUI/SelectLayer/OnlineMultiFriendsListDialog.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/Profile.h"
#include "Service/Game/Stakes.h"
#include "Service/Game/UiService.h"

void OnlineMultiFriendsSearchingLayer::bind(LayoutBinder& layout)
{
    layout.registerAs(screenName.view);
    layout.member("playerHeadSprite", m_head);
    layout.member("playerNationFlagSprite", m_flag);
    layout.member("playerTrimCCB", m_trim);
    layout.member("playerNameLabel", m_name);
    layout.member("totalPlayerNumLabel", m_playersOnline);
    layout.member("entryAmountNumLabel", m_entryCoins);
    layout.member("roomCodeCreatedLabel", m_code);
    layout.member("playControl", m_playButton);
    layout.member("startNoticeTextLabel", m_startNotice);
    layout.members("playerCoinsIn%dNode", m_coins);
    layout.members("player%dNode", m_panels);
    layout.members("addPlayerButton%dNode", m_addButtons);
    layout.members("enemy%dHeadSprite", m_heads);
    layout.members("enemy%dNationFlagSprite", m_flags);
    layout.members("enemy%dNameLabel", m_names);
    layout.members("enemy%dTrimCCB", m_trims);
    layout.click("onAddPlayer", &OnlineMultiFriendsSearchingLayer::onAddPlayer);
    layout.click("onBack", &OnlineMultiFriendsSearchingLayer::onBack);
    layout.click("onShareCode", &OnlineMultiFriendsSearchingLayer::onShareCode);
    layout.click("onPlay", &OnlineMultiFriendsSearchingLayer::onPlay);
}

void OnlineMultiFriendsSearchingLayer::onCreated(
    EM_GAME_TYPE gameType, int ownColor, int stake, const std::string& roomCode)
{
    join(gameType, ownColor, stake, roomCode);
    setClassName(StringUtil::getGString("SearchingLayer_4_%d_0", gameType));
    playTimeline("TlLudo4PSearchingNormal");
    Profile::saveRoomCode(roomCode);
    m_code->setText(roomCode);
    m_entryCoins->setText(StringUtil::formatIntComma(stakes::entryCoins(stake)));
    // Blank until the count arrives. The observer is set before the request goes out, so the
    // answer can't be missed.
    m_playersOnline->setText("");
    observe(this, messages::getPlayerCount,
        [this](int count) { m_playersOnline->setText(StringUtil::formatIntComma(count)); });
    GameRequests::sendOnlinePlayerCount(gameType, FriendsRoom);
    showMyself();
    showPlayers();
}

void OnlineMultiFriendsSearchingLayer::onEnter()
{
    constexpr int addPlayer = 2;
    FriendsLobby::onEnter();
    UiService::getInstance()->setIsBeInvited(false);
    once("guide4", 0.3f, [this] { // it points at the first free seat
        // The first add button is visible in Ludo while that seat is free; in the other game
        // showPlayers() hides it, so no guide appears there. Visibility is tested first, which
        // leaves checkGuide() uncalled when there is nothing to point at.
        if (m_addButtons.front()->isVisible()
            && GuideService::getInstance()->checkGuide(OnlineGuide, addPlayer))
            GuideService::getInstance()->showGuide(OnlineGuide, addPlayer);
    });
}

// --- The seats

void OnlineMultiFriendsSearchingLayer::showMyself()
{
    showOwnHead(m_head);
    m_trim->setTrimCell(Profile::getTrimId());
    showPlayerName(m_name, Profile::getPlayerName());
    showFlag(m_flag, Profile::getNationId());
}

// Snakes & Ladders has one other seat, opposite the own one.
static constexpr int opposite = 1;

void OnlineMultiFriendsSearchingLayer::showPlayers()
{
    // Start from empty seats, so somebody who has left disappears. Ludo offers all three places,
    // the other game just the one opposite.
    for (std::size_t seat = 0; seat < m_panels.size(); ++seat) {
        m_panels[seat]->setVisible(false);
        m_addButtons[seat]->setVisible(gameType() == Ludo || seat == opposite);
    }
    // The others move up without gaps in the order of players(). If Ludo lists 1, 2 and 3 and the
    // own number is 2, player 1 takes seat 0, player 3 seat 1, and seat 2 keeps its add button.
    // The bound keeps a surplus player from running past the panels.
    int seat = gameType() == Ludo ? 0 : opposite;
    for (const auto& [number, player] : players())
        if (number != ownNumber() && seat < int(m_panels.size()))
            initEnemyData(*player, seat++);
    // Has to follow the loop, because the notice takes the owner's name from a label filled there.
    showWhoStarts();
}

// Expects the seat to be reset by showPlayers(); it swaps the add button for the panel, so a seat
// shows one or the other.
void OnlineMultiFriendsSearchingLayer::initEnemyData(const PlayerData& player, int seat)
{
    const auto i = std::size_t(seat);
    m_panels[i]->setVisible(true);
    m_addButtons[i]->setVisible(false);
    showHead(m_heads[i], player);
    m_trims[i]->setTrimCell(player.getTrimsId());
    showPlayerName(m_names[i], player.getName());
    showFlag(m_flags[i], player.getNationId());
}

void OnlineMultiFriendsSearchingLayer::showWhoStarts()
{
    // The owner can start as soon as one other player is there; the room need not be full.
    m_playButton->setVisible(isOwner() && players().size() > 1);
    const Label* owner = m_names[gameType() == Ludo ? 0 : opposite]; // the first of the others
    if (isOwner())
        m_startNotice->setText(Texts::getNameByNode("youStartTextLabel"));
    else if (players().contains(1))
        m_startNotice->setText(Texts::getNameByNode("friendStartTextLabel", owner->text()));
}

// --- The game

void OnlineMultiFriendsSearchingLayer::begin()
{
    for (std::size_t i = 0; i < m_coins.size(); ++i)
        m_coins[i]->setVisible(gameType() == Ludo ? i < players().size() : i % 2 == 0);
    playTimeline("TlLudo4PCoinsIn");
}

void OnlineMultiFriendsSearchingLayer::onTimelineEnded(const std::string& name)
{
    // Other timelines end here too, such as the one started in onCreated(), and must not start the
    // game.
    if (name == "TlLudo4PCoinsIn")
        startGame();
}

// Sends the request and nothing more; the coins and the start itself go through begin().
void OnlineMultiFriendsSearchingLayer::onPlay() { GameRequests::sendStartGame(); }

void OnlineMultiFriendsSearchingLayer::onAddPlayer()
{
    SceneManager::open<OnlineMultiFriendsListDialog>(gameType(), stakes::entryCoins(stake()));
}

void OnlineMultiFriendsSearchingLayer::onShareCode() { shareRoomCode(roomCode()); }

bool OnlineMultiFriendsSearchingLayer::onKeyReleased(Key key)
{
    // While other views are open, Back is left to the base class; otherwise it asks whether to
    // leave, as the back button does.
    if (key != Key::Back || SceneManager::getInstance()->isHaveViewData())
        return FriendsLobby::onKeyReleased(key);
    onBack();
    return true;
}
