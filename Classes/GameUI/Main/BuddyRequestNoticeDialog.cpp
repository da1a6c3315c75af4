/*
 * Shows who asks to be a buddy, and closes by itself if no button is pressed in time. Accepting
 * sends the answer through Buddies and then closes. Refusing only closes the dialog.
 */
#include "GameUI/Main/BuddyRequestNoticeDialog.h"

#include "GameUI/Main/PlayerHead.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/Screens.h"

static const Answers<BuddyRequestNoticeDialog> door{screens::buddyRequest};

void BuddyRequestNoticeDialog::bind(LayoutBinder& layout)
{
    layout.member("playerHeadSprite", m_head);
    layout.member("playerNameLabel", m_name);
    layout.click("onAcceptRequest", &BuddyRequestNoticeDialog::onAcceptRequest);
    layout.click("onRefuseRequest", &BuddyRequestNoticeDialog::onRefuseRequest);
}

void BuddyRequestNoticeDialog::onCreated(FriendsNet* player)
{
    constexpr float shownFor = 3;
    m_player = player;
    showPlayerName(m_name, player->getName());
    showHead(m_head, *player);
    once("leave", shownFor, [this] { removeMyFromParent(true); });
}

void BuddyRequestNoticeDialog::onEnter()
{
    LayoutDialog::onEnter();
    setSwallow(false);
}

void BuddyRequestNoticeDialog::onAcceptRequest()
{
    // Without room for another buddy nothing is sent and the dialog stays, so the player can tap
    // again until the timer closes it.
    if (!Buddies::hasRoomForBuddy())
        return;
    Buddies::addOrDelFriend(m_player->getId(), AcceptBuddy);
    removeMyFromParent(true);
}
