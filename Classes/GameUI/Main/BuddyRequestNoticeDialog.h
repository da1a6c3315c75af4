#pragma once

#include "Data/FriendsNet.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Somebody wants to be a buddy. Passes over whatever the player is doing.
class BuddyRequestNoticeDialog : public LayoutDialog {
    SCREEN(BuddyRequestNoticeDialog)

public:
    void onEnter() override;

private:
    void bind(LayoutBinder&) override;
    void onCreated(FriendsNet* player);
    void onAcceptRequest();
    void onRefuseRequest() { removeMyFromParent(true); }

    Sprite* m_head = nullptr;
    Label* m_name = nullptr;
    RefPtr<FriendsNet> m_player;
};
