/*
 * Brings a screen into a friends' room, new or known by its code. `send` adds a node that first
 * changes the server, then asks for the room in `enterRoom` and opens the lobby in `showLobby`. A
 * missing room or a passed deadline removes the node, and `onExit` then cleans up for each of
 * these ends.
 */
#include "GameUI/Friends/RoomRequest.h"

#include "Data/Messages.h"
#include "Data/RoomNet.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/Notices.h"
#include "Service/Game/RoomLinks.h"
#include "Service/Game/Screens.h"
#include "Service/Game/Stakes.h"
#include "Service/Game/UiService.h"

void RoomRequest::send(Node* screen, Wish wish, std::function<void()> onEntered)
{
    Notices::showLoading(true, {}, RoomLinkLoading);
    // The request already hanging on the screen goes on with its own wish; the new wish and
    // callback are dropped.
    if (isUnderWay(screen))
        return;
    const auto request = createObject<RoomRequest>();
    request->m_wish = std::move(wish);
    request->m_onEntered = std::move(onEntered);
    screen->addChild(request);
    observe(request.get(), messages::changeUrlSuccessBuddy, &RoomRequest::enterRoom);
    observe(request.get(), messages::enterRoom, &RoomRequest::showLobby);
    observe(request.get(), messages::roomNotExist, [self = request.get()] { self->removeFromParent(); });
    request->once("late", longestWayToRoom, [self = request.get()] {
        Notices::tellLineLost();
        self->removeFromParent(); // what comes later leads nowhere
    });
    CommandHandler::getInstance()->changeUrlSoon(request->m_wish.code, FriendsServer, RoomFromList);
}

void RoomRequest::enterRoom()
{
    // While the player is being invited, this node asks for no room itself.
    if (UiService::getInstance()->getIsBeInvited())
        return;
    // A real code joins that room. `newRoom` asks for a fresh one instead, with 4 seats for Ludo
    // and 2 for other games.
    if (m_wish.code != CommandHandler::newRoom)
        RoomLinks::joinFriends(m_wish.game, m_wish.code);
    else
        GameRequests::enterNetRoom(
            m_wish.game == Ludo ? 4 : 2, m_wish.stakeLevel, m_wish.game, FriendsRoom, m_wish.code, 0);
}

void RoomRequest::showLobby(const RoomNet* room)
{
    // `removeFromParent` may drop the last other reference, yet the wish and the callback are
    // still read after it.
    const RefPtr<RoomRequest> keep(this);
    // Must precede the removal, whose `onExit` would otherwise return to the main server.
    m_isInRoom = true;
    removeFromParent();
    m_onEntered();
    screens::friendsLobby(m_wish.game, m_wish.ownColor, stakes::ofRoom(room, m_wish.stakeLevel),
        room ? room->getRoomCode() : m_wish.code);
}

void RoomRequest::onExit()
{
    Node::onExit();
    Notices::showLoading(false, {}, RoomLinkLoading);
    if (!m_isInRoom)
        CommandHandler::getInstance()->returnToMainServer();
}
