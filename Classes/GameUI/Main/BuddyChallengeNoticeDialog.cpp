/*
 * Shows an invitation for a limited time and leads from an accepted one into the room. Accepting
 * sets m_isOnTheWay and starts a timer; then enterRoom, roomRefused or the timer ends the wait.
 * turnBack undoes an acceptance, and onExit calls it however the dialog closes, so it must bear
 * being called with nothing under way.
 */
#include "GameUI/Main/BuddyChallengeNoticeDialog.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "Data/RoomNet.h"
#include "GameUI/Main/PlayerHead.h"
#include "Service/Game/Challenges.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Screens.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"

static const Answers<BuddyChallengeNoticeDialog> door{screens::buddyChallenge};

void BuddyChallengeNoticeDialog::bind(LayoutBinder& layout)
{
    layout.member("playerHeadSprite", m_head);
    layout.member("playerNameLabel", m_name);
    layout.click("onAcceptChallenge", &BuddyChallengeNoticeDialog::onAcceptChallenge);
    layout.click("onRefuseChallenge", &BuddyChallengeNoticeDialog::onRefuseChallenge);
}

void BuddyChallengeNoticeDialog::onCreated(InviteNet* invitation)
{
    constexpr float shownFor = 180;
    m_invitation = invitation;
    showPlayerName(m_name, invitation->getName());
    showHead(m_head, *invitation);
    observe(this, messages::enterRoomBeinvited, &BuddyChallengeNoticeDialog::enterRoom);
    observe(this, messages::roomNotExist, &BuddyChallengeNoticeDialog::roomRefused);
    once("leave", shownFor, [this] { removeMyFromParent(true); });
}

void BuddyChallengeNoticeDialog::onEnter()
{
    LayoutDialog::onEnter();
    // Follows the base class's onEnter, so that this setting is the one that stays.
    setSwallow(false);
}

void BuddyChallengeNoticeDialog::onExit()
{
    LayoutDialog::onExit();
    turnBack();
}

// While the player is on the way, an entered room is this one; a later answer belongs to another screen.
void BuddyChallengeNoticeDialog::onAcceptChallenge()
{
    // An invitation without a proper room code closes the dialog before any state is set.
    if (!CommandHandler::isRoomCode(m_invitation->getRoomCode()))
        return removeMyFromParent(true);
    // The flag, the service's state and the timer are all in place before the request goes out, so
    // an answer finds them ready.
    m_isOnTheWay = true;
    UiService::getInstance()->setIsBeInvited(true);
    once("way", longestWayToRoom, [this] {
        Notices::tellLineLost();
        turnBack();
    });
    Challenges::acceptInvitation(m_invitation.get());
}

void BuddyChallengeNoticeDialog::turnBack()
{
    // Otherwise the timer could still report a lost line after the attempt has ended.
    cancel("way");
    UiService::getInstance()->setIsBeInvited(false);
    // Reads and clears the flag in one step. When onExit follows a timeout, the second call finds
    // false and does not reach Challenges again.
    if (std::exchange(m_isOnTheWay, false))
        Challenges::turnBack();
}

// Who wins the missing coins can accept again: the buddy still waits.
void BuddyChallengeNoticeDialog::roomRefused(bool isTooDear)
{
    // Only the first case turns back here; in the other the dialog closes and onExit does it.
    if (isTooDear)
        turnBack();
    else
        removeMyFromParent(true);
}

void BuddyChallengeNoticeDialog::enterRoom()
{
    const RefPtr<Node> keep(this); // the lobby takes the place of the whole screen
    const auto room = RoomNet::createInstance();
    room->setRoomIndex(m_invitation->getRoomIndex());
    // Must come before the lobby opens: when this dialog then exits, turnBack would otherwise call
    // Challenges::turnBack for a room already entered.
    m_isOnTheWay = false;
    PlatformService::getInstance()->onEventOneByOne(events::friendsRoom, {"5", "1"});
    Challenges::openLobby(*m_invitation, room.get());
}
