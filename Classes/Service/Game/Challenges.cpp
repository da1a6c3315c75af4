/*
 * Leads an invitation from its notice to the lobby. Accepting it stores it and starts the switch
 * to the friends' server; once that is there, enterInvitedRoom asks for the room with what was
 * stored, and openLobby ends the wait. turnBack gives up on the way.
 */
#include "Service/Game/Challenges.h"

#include "Service/Game/CommandHandler.h"
#include "Service/Game/FriendRequests.h"
#include "Service/Game/GameProperty.h"
#include "Service/Game/Notices.h"
#include "Service/Game/RoomLinks.h"
#include "Service/Game/Screens.h"
#include "Service/Game/Stakes.h"

// Kept over the switch of servers, as enterInvitedRoom is given no invitation; the next accepted
// one replaces it.
static RefPtr<InviteNet> accepted;

static EM_PLAY_MODE rulesOf(const InviteNet& invitation)
{
    // Any value but Classic counts as Quick, so an unknown one still gives a valid mode.
    return invitation.getFlyType() == Classic ? Classic : Quick;
}

void Challenges::inviteFriend(int gameType, const std::string& faceBookId, const std::string& id)
{
    FriendRequests::sendInviteFriend(gameType, faceBookId, id);
}

void Challenges::beInvited(InviteNet* invitation)
{
    // An invitation that comes during a game or while another is shown is dropped, not queued.
    if (screens::buddyChallenge.shown() || currentGame.isGaming)
        return;
    if (auto* notice = screens::buddyRequest.shown()) // it has the same place
        notice->removeMyFromParent(true);
    screens::buddyChallenge(invitation);
}

void Challenges::acceptInvitation(InviteNet* invitation)
{
    accepted = invitation;
    Notices::showLoading(true, {}, RoomLinkLoading); // until the lobby opens: a second request would leave it
    // AcceptInvitation is the reason takeChangeType hands back later. If another switch is under
    // way, this one waits for it.
    CommandHandler::getInstance()->changeUrlSoon(invitation->getRoomCode(), FriendsServer, AcceptInvitation);
}

void Challenges::enterInvitedRoom()
{
    if (accepted)
        RoomLinks::joinFriends(accepted->getGameType(), accepted->getRoomCode(), rulesOf(*accepted));
}

void Challenges::turnBack()
{
    Notices::showLoading(false, {}, RoomLinkLoading);
    CommandHandler::getInstance()->returnToMainServer();
}

void Challenges::openLobby(const InviteNet& invitation, const RoomNet* room)
{
    const EM_GAME_TYPE game = invitation.getGameType() == Ludo ? Ludo : SnakesAndLadders;
    Notices::showLoading(false, {}, RoomLinkLoading);
    // The rules must be chosen here, since the lobby is given only the game.
    GameProperty::choose(game, FriendsRoom, rulesOf(invitation));
    screens::friendsLobby(game, 0, stakes::ofRoom(room), invitation.getRoomCode());
}

void Challenges::removeInvitedDialog()
{
    if (auto* notice = screens::buddyChallenge.shown())
        notice->removeMyFromParent(true);
}
