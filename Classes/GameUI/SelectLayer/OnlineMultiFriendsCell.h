/*
 * A list row that holds pointers to its layout's nodes and one callback, which initWithData()
 * replaces together with the friend shown.
 */
#pragma once

#include "Data/FriendsNet.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"

// A friend who can be invited into a room.
class OnlineMultiFriendsCell : public LayoutCell {
    SCREEN(OnlineMultiFriendsCell)

public:
    void initWithData(FriendsNet& buddy, std::function<void()> onInvite);

private:
    void bind(LayoutBinder&) override;
    // Needs a callback from initWithData(); calling an empty std::function throws.
    void onInvite() { m_onInvite(); }

    Sprite* m_head = nullptr;
    Label* m_name = nullptr;
    Node* m_onlineMark = nullptr;
    Button* m_inviteButton = nullptr;
    std::function<void()> m_onInvite;
};
