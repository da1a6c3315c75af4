#pragma once

#include "Data/FriendsNet.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"
#include "Service/Game/Buddies.h"

#include <functional>

// A buddy, a Facebook friend, or somebody who wants to be a buddy.
class BuddiesCell : public LayoutCell {
    SCREEN(BuddiesCell)

public:
    void initWithData(FriendsNet* player, EM_FRIENDS_LIST list);
    // A list that only shows players leaves them out.
    std::function<void()> onAccepted;
    std::function<void(const FriendsNet&)> onInvited;
    std::function<void(FriendsNet&)> onChatOpened;

private:
    void bind(LayoutBinder&) override;
    void onInvite();
    void onAcceptRequest();
    void onRefuseRequest();
    void onDeleteFriend();
    void onPlayerInfo();
    void onChat();

    Sprite* m_head = nullptr;
    Node* m_online = nullptr;
    Label* m_name = nullptr;
    Node* m_invite = nullptr;
    Node* m_answers = nullptr;
    Node* m_pending = nullptr; // has not answered yet
    Node* m_unread = nullptr;
    Node* m_delete = nullptr;
    Node* m_chat = nullptr;
    RefPtr<FriendsNet> m_player;
};
