#pragma once

#include "Data/InviteNet.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"

// A buddy wants to play: the way into the buddy's room.
class BuddyChallengeNoticeDialog : public LayoutDialog {
    SCREEN(BuddyChallengeNoticeDialog)

public:
    void onEnter() override;
    void onExit() override;

private:
    void bind(LayoutBinder&) override;
    void onCreated(InviteNet* invitation);
    void onAcceptChallenge();
    void onRefuseChallenge() { removeMyFromParent(true); }
    void turnBack();
    void roomRefused(bool isTooDear);
    void enterRoom();

    Sprite* m_head = nullptr;
    Label* m_name = nullptr;
    RefPtr<InviteNet> m_invitation;
    bool m_isOnTheWay = false; // the line may be that of the friends' rooms
};
