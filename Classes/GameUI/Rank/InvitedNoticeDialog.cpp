/*
 * Shows who invites and to which game, and leads an accepted invitation into the lobby. onOkay
 * only accepts; the lobby opens when the enterRoom message brings the room. The invitation is held
 * for as long as the dialog lives, since both steps need it.
 */
#include "GameUI/Rank/InvitedNoticeDialog.h"

#include "Data/Messages.h"
#include "Data/RoomNet.h"
#include "GameUI/Main/PlayerHead.h"
#include "Service/Game/Challenges.h"

void InvitedNoticeDialog::bind(LayoutBinder& layout)
{
    layout.member("inviterNameLabel", m_inviter);
    layout.member("gameName1Label", m_game);
    layout.click("onOkay", &InvitedNoticeDialog::onOkay);
}

void InvitedNoticeDialog::onCreated(InviteNet* invitation)
{
    m_inviteNet = invitation;
    showPlayerName(m_inviter, invitation->getName());
    m_game->setText(invitation->getGameType() == Ludo ? "LUDO" : "SNAKE");
    observe(this, messages::enterRoom, &InvitedNoticeDialog::enterRoom);
}

void InvitedNoticeDialog::onOkay() { Challenges::acceptInvitation(m_inviteNet); }

void InvitedNoticeDialog::enterRoom(const RoomNet* room) { Challenges::openLobby(*m_inviteNet, room); }

// Challenges hears of the closing before the base class removes the dialog.
void InvitedNoticeDialog::removeMyFromParent(bool remove)
{
    Challenges::turnBack();
    LayoutDialog::removeMyFromParent(remove);
}
