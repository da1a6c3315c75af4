/*
 * Keeps the member list of a friends' room in step with the server's messages and turns it into a
 * game. After join has stored the choices and subscribed, an arrival adds one player, while a
 * departure or a start replaces the whole list; arrivals and departures then redraw through
 * showPlayers. A start passes through begin, which a subclass may override, to startGame. Leaving
 * is a round trip: leave only sends the request, and the screen changes when selfExitRoom hears
 * the answer.
 */
#include "GameUI/SelectLayer/FriendsLobby.h"

#include "Constants/Events.h"
#include "Data/ArrayBaseNet.h"
#include "Data/Messages.h"
#include "Data/Texts.h"
#include "GameUI/Main/PlayerHead.h"
#include "GameUI/SelectLayer/OnlineQuitRoomDialog.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"

void FriendsLobby::join(EM_GAME_TYPE gameType, int ownColor, int stake, const std::string& roomCode)
{
    m_gameType = gameType;
    m_ownColor = ownColor;
    m_stake = stake;
    m_roomCode = roomCode;
    setHearsKeys(true);
    CommandHandler::getInstance()->addRoomCode(roomCode);
    // At once: the server names the members right after it has let the player in.
    observe(this, messages::playerEnter, &FriendsLobby::playerEnter);
    observe(this, messages::buddyExitRoom, &FriendsLobby::playerExitRoom);
    observe(this, messages::buddyStartGame, &FriendsLobby::startGameNew);
    observe(this, messages::selfExitRoom, &FriendsLobby::selfExitRoom);
    observe(this, messages::connect, &FriendsLobby::checkConnect);
}

void FriendsLobby::onEnter()
{
    LayoutLayer::onEnter();
    // Set while this layer is on stage and cleared again in onExit, so the two calls must stay
    // paired.
    GameService::getInstance()->setIsSearching(true);
    StatisticsService::getInstance()->statisticsOther("Match", FriendsRoom, m_gameType, 0, PageType::Shown);
}

void FriendsLobby::onExit()
{
    GameService::getInstance()->setIsSearching(false);
    StatisticsService::getInstance()->statisticsOther("Match", FriendsRoom, m_gameType, 0, PageType::Hidden);
    LayoutLayer::onExit();
}

// --- Who is there

int FriendsLobby::ownNumber() const
{
    const std::string& id = OwnAccount::getUserData()->getId();
    // The map is keyed by player number, so the player's own entry has to be found by comparing
    // account ids. Until that entry has arrived the result is 0, and isOwner is false.
    const auto self =
        std::ranges::find(m_players, id, [](const auto& entry) { return entry.second->getId(); });
    return self == m_players.end() ? 0 : self->first;
}

void FriendsLobby::playerEnter(PlayerData& player)
{
    // If the number is already taken, the entry that is there stays and the new record is ignored.
    m_players.try_emplace(player.getPlayerNum(), &player);
    showPlayers();
}

void FriendsLobby::playerExitRoom(const Players& left)
{
    // The message carries those who remain, not those who went, which is why it can replace the
    // list.
    seat(left);
    showPlayers();
}

void FriendsLobby::seat(const Players& members)
{
    // Emptied first, so that a member missing from the new list does not linger under the old
    // number.
    m_players.clear();
    for (const auto& player : members.getValue()) {
        player->setIsActivity(true);
        m_players[player->getPlayerNum()] = player;
    }
}

// --- The game

void FriendsLobby::startGameNew(const Players& members)
{
    // The list that comes with the start is the final one, so it is taken over before the players
    // are counted.
    seat(members);
    if (m_players.size() < 2)
        return leave(); // a game against nobody
    PlatformService::getInstance()->onEventOneByOne(
        events::friendsRoomStarted, {"1", std::to_string(m_players.size())});
    begin();
}

void FriendsLobby::startGame()
{
    const int playerCount = int(m_players.size());
    GameService::seatOnline(m_players, m_ownColor);
    // Rooms are looked up for two or four seats only: two players get the room for 2, three or
    // four players the room for 4. The player count itself is still passed on unrounded.
    GameService::getInstance()->startPlayGame({.type = m_gameType,
        .mode = FriendsRoom,
        .playerCount = playerCount,
        .players = m_players,
        .room = RefPtr<RoomInfo>(Catalogue::getRoomInfo(playerCount > 2 ? 4 : 2, m_stake))});
}

// --- The ways out

void FriendsLobby::askToLeave()
{
    SceneManager::open<OnlineQuitRoomDialog>([this] {
        // Must be set before the request goes out, because selfExitRoom reads it when the answer
        // comes.
        m_wantsToLeave = true;
        leave();
    });
}

void FriendsLobby::leave()
{
    Notices::showLoading(true);
    GameRequests::sendExitRoom();
}

void FriendsLobby::selfExitRoom()
{
    // The notice is left out only if the player confirmed the wish to leave. When leave was called
    // for another reason, such as a start with fewer than two players, the flag is still false and
    // the player is told that the room closed.
    if (!m_wantsToLeave)
        Notices::addMassageQueue(Texts::getNameByNode("roomClosed"), false);
    screens::home();
}

void FriendsLobby::checkConnect(int isConnected)
{
    // Without a connection no answer to an exit request can be expected, so this way out does not
    // go through leave.
    if (!isConnected)
        GameService::getInstance()->leaveWithNotice(Texts::lineLost);
}
