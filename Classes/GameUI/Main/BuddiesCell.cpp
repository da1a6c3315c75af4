/*
 * Draws one player as a row whose buttons depend on the friendship and on the list the row stands
 * in. initWithData keeps the player, and the click handlers work on that one. Answers to requests
 * and deletions go straight to Buddies, while invitations and chats are handed to the owner
 * through callbacks that may be left unset.
 */
#include "GameUI/Main/BuddiesCell.h"

#include "Constants/Events.h"
#include "GameUI/Main/PlayerHead.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

void BuddiesCell::bind(LayoutBinder& layout)
{
    layout.member("playerHeadSprite", m_head);
    layout.member("playerOnlineIconSprite", m_online);
    layout.member("playerNameLabel", m_name);
    layout.member("inviteControl", m_invite);
    layout.member("acceptAndRefuseNode", m_answers);
    layout.member("requestBendingIconSprite", m_pending);
    layout.member("mailNoticeMarkSprite", m_unread);
    layout.member("deleteFriendControl", m_delete);
    layout.member("chatControl", m_chat);
    layout.click("onInvite", &BuddiesCell::onInvite);
    layout.click("onAcceptRequest", &BuddiesCell::onAcceptRequest);
    layout.click("onRefuseRequest", &BuddiesCell::onRefuseRequest);
    layout.click("onDeleteFriend", &BuddiesCell::onDeleteFriend);
    layout.click("onPlayerInfo", &BuddiesCell::onPlayerInfo);
    layout.click("onChat", &BuddiesCell::onChat);
}

void BuddiesCell::initWithData(FriendsNet* player, EM_FRIENDS_LIST list)
{
    m_player = player;
    const bool isBuddy = player->getIsFriend(), isInBuddies = list == BuddiesList;
    showHead(m_head, *player);
    // Visibility is set for both outcomes here and below, so a row filled again keeps nothing of
    // the player before.
    m_online->setVisible(player->getIsOnline());
    m_chat->setVisible(isBuddy);
    m_unread->setVisible(player->getChatCount() > 0);
    m_delete->setVisible(isInBuddies);
    // The buddies list can also hold players who are not friends yet; they get this icon and no
    // invite button.
    m_pending->setVisible(isInBuddies && !isBuddy);
    m_invite->setVisible(
        player->getCanChallenge() && (list == FacebookFriendsList || (isInBuddies && isBuddy)));
    m_answers->setVisible(list == RequestsList);
    constexpr float wide = 400, besideInvite = 272, besideAnswers = 213, aboveButtons = 126, alone = 87;
    // Reads the invite button's visibility, so it must follow the line that sets it. A request
    // leaves 213 for the name, a row with an invite button 272, and others 400.
    m_name->setRoom({list == RequestsList ? besideAnswers : m_invite->isVisible() ? besideInvite : wide, 0});
    // Somebody unknown in the requests list has neither a chat nor a delete button, so the name
    // sits at 87 instead of 126.
    m_name->setPosition(m_name->position().x, isBuddy || isInBuddies ? aboveButtons : alone);
    showPlayerName(m_name, player->getName());
}

void BuddiesCell::onInvite()
{
    PlatformService::getInstance()->onEventOneByOne(events::buddyInvited, {"InviteBuddy", "1"});
    if (onInvited)
        onInvited(*m_player);
}

void BuddiesCell::onAcceptRequest()
{
    // Without room for another buddy neither the owner nor the server hears of the tap.
    if (!Buddies::hasRoomForBuddy())
        return;
    if (onAccepted)
        onAccepted();
    Buddies::addOrDelFriend(m_player->getId(), AcceptBuddy);
}

void BuddiesCell::onRefuseRequest() { Buddies::addOrDelFriend(m_player->getId(), RefuseBuddy); }

void BuddiesCell::onDeleteFriend()
{
    // The id is copied into the callback, since the row may show another player, or be gone, by
    // the time the question is answered.
    Dialogs::showExitConfirmDialog(
        EndFriendship, [id = m_player->getId()] { Buddies::addOrDelFriend(id, DeleteBuddy); });
}

void BuddiesCell::onPlayerInfo() { Dialogs::showPlayerStatsDialog(m_player.get()); }

void BuddiesCell::onChat()
{
    // Only the mark is hidden here; the player's chat count is left to whoever handles
    // onChatOpened.
    m_unread->setVisible(false);
    if (onChatOpened)
        onChatOpened(*m_player);
}
