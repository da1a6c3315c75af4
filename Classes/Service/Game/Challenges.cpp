#include "Service/Game/Challenges.h"

#include "Data/CurrentGame.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/FriendRequests.h"
#include "Service/Game/Notices.h"
#include "Service/Game/RoomLinks.h"
#include "Service/Game/Screens.h"

static RefPtr<InviteNet> lastInvitation;

void Challenges::inviteFriend(int gameType, const std::string& faceBookId, const std::string& id)
{
    FriendRequests::sendInviteFriend(gameType, faceBookId, id);
}

void Challenges::beInvited(InviteNet* invitation)
{
    lastInvitation = invitation;
    if (!screens::buddyChallenge.shown() && !currentGame.isGaming)
        screens::buddyChallenge(invitation);
}

void Challenges::acceptInvitation(InviteNet* invitation)
{
    lastInvitation = invitation;
    Notices::showLoading(true); // first: the switch may be over at once
    CommandHandler::getInstance()->changeUrlSoon(invitation->getRoomCode(), FriendsServer, AcceptInvitation);
}

void Challenges::enterInvitedRoom()
{
    if (lastInvitation)
        RoomLinks::joinFriends(lastInvitation->getGameType(), lastInvitation->getRoomCode(),
            lastInvitation->getFlyType() == Classic ? Classic : Quick);
}

void Challenges::removeInvitedDialog()
{
    if (auto* notice = screens::buddyChallenge.shown())
        notice->removeMyFromParent(true);
}
