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
    m_name->setText(buddy.getName());
    showHead(m_head, buddy);
    m_onlineMark->setVisible(buddy.getIsOnline());
    m_inviteButton->setVisible(buddy.getCanChallenge());
}
