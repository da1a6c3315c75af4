/*
 * Takes a challenge from a friends' list to the lobby of a new room. `send` hangs one node on the
 * list, then messages drive it: the change of server leads to `openRoom`, the entered room to
 * `enterRoom`. Leaving the stage ends the loading sign and, if no room was entered, returns the
 * line to the main server.
 */
#include "GameUI/Friends/FriendChallenge.h"

#include "Data/Messages.h"
#include "Data/RoomNet.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/GameProperty.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/Screens.h"
#include "Service/Game/Stakes.h"
#include "Service/Game/UiService.h"

static constexpr int stakeLevel = 2;

void FriendChallenge::send(
    Node* list, EM_GAME_TYPE game, const std::string& playerId, const std::string& faceBookId)
{
    constexpr int tag = 7001;
    constexpr float patience = 5;
    UiService::getInstance()->showLoading(true);
    // The tag marks a challenge under way on this list, so a second tap sends no second request
    // and does not extend the deadline.
    if (list->child(tag))
        return;
    const auto challenge = createObject<FriendChallenge>();
    challenge->m_game = game;
    challenge->m_playerId = playerId;
    challenge->m_faceBookId = faceBookId;
    list->addChild(challenge, 0, tag);
    GameProperty::choose(game, FriendsRoom);
    observe(challenge.get(), messages::changeUrlSuccessBuddy, &FriendChallenge::openRoom);
    observe(challenge.get(), messages::enterRoom, &FriendChallenge::enterRoom);
    // Removal runs `onExit` while `m_isInRoom` is still false, so the return to the main server
    // follows from it.
    challenge->once("late", patience, [this_ = challenge.get()] {
        UiService::getInstance()->tellLineLost();
        this_->removeFromParent();
    });
    CommandHandler::getInstance()->changeUrlSoon(CommandHandler::newRoom, FriendsServer, RoomFromList);
}

void FriendChallenge::openRoom()
{
    PlayerService::getInstance()->enterNetRoom(
        m_game == Ludo ? 4 : 2, stakeLevel, m_game, FriendsRoom, CommandHandler::newRoom, 0);
}

void FriendChallenge::enterRoom(RoomNet* room)
{
    const RefPtr<FriendChallenge> keep(this); // the lobby takes the list's place
    // Set before the lobby opens: `onExit` may run during that call and would otherwise give up
    // the line that the room needs.
    m_isInRoom = true;
    UiService::getInstance()->inviteFriend(m_game, m_faceBookId, m_playerId);
    screens::friendsLobby(m_game, 0, stakes::ofRoom(room, stakeLevel), room ? room->getRoomCode() : "");
}

void FriendChallenge::onExit()
{
    Node::onExit();
    UiService::getInstance()->showLoading(false);
    if (!m_isInRoom)
        CommandHandler::getInstance()->returnToMainServer();
}
