/*
 * Fills one row of the friends list and hands a tap on its invite button to the callback given
 * with the friend.
 */
#include "GameUI/SelectLayer/OnlineMultiFriendsCell.h"

#include "GameUI/Main/PlayerHead.h"

void OnlineMultiFriendsCell::bind(LayoutBinder& layout)
{
    layout.member("playerHeadSprite", m_head);
    layout.member("playerNameLabel", m_name);
    layout.member("playerOnlineIconSprite", m_onlineMark);
    layout.member("inviteControl", m_inviteButton);
    layout.click("onInvite", &OnlineMultiFriendsCell::onInvite);
}

void OnlineMultiFriendsCell::initWithData(FriendsNet& buddy, std::function<void()> onInvite)
{
    m_onInvite = std::move(onInvite);
    showHead(m_head, buddy);
    m_onlineMark->setVisible(buddy.getIsOnline());
    // Must precede the width below, which reads the button's visibility back: a name gets 224
    // beside the button and 400 without it.
    m_inviteButton->setVisible(buddy.getCanChallenge());
    constexpr float wide = 400, besideInvite = 224;
    m_name->setRoom({m_inviteButton->isVisible() ? besideInvite : wide, 0});
    showPlayerName(m_name, buddy.getName());
}
