#pragma once

#include "Data/InviteNet.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"

class RoomNet;

// Somebody invites the player into a friends' room. Nothing opens it: BuddyChallengeNoticeDialog asks.
class InvitedNoticeDialog : public LayoutDialog {
    SCREEN(InvitedNoticeDialog)

public:
    void onCreated(InviteNet* invitation);
    void removeMyFromParent(bool remove) override;

private:
    void bind(LayoutBinder&) override;
    void onOkay();
    void enterRoom(const RoomNet* room);

    Label* m_inviter = nullptr;
    Label* m_game = nullptr;
    RefPtr<InviteNet> m_inviteNet;
};
