/*
 * Offers ways to send a room's code to friends and closes itself once one is chosen. The four link
 * buttons differ only in the arguments they hand to share, while the buddies' button opens a list
 * inside the game. Both paths count the choice first and remove the dialog last.
 */
#include "GameUI/SelectLayer/InviteFriendsDialog.h"

#include "Constants/Events.h"
#include "GameUI/SelectLayer/OnlineMultiFriendsListDialog.h"
#include "Service/Game/RoomLinks.h"
#include "Service/Platform/PlatformService.h"

void InviteFriendsDialog::onCreated(EM_GAME_TYPE gameType, const std::string& roomCode)
{
    m_gameType = gameType;
    m_roomCode = roomCode;
    m_code->setText(roomCode);
}

void InviteFriendsDialog::bind(LayoutBinder& layout)
{
    layout.member("closeNode", m_panel);
    layout.member("roomCodeLabel", m_code);
    layout.click("onShare", &InviteFriendsDialog::onShare);
    layout.click("onFacebookInvite", &InviteFriendsDialog::onFacebookInvite);
    layout.click("onWhatsAppInvite", &InviteFriendsDialog::onWhatsAppInvite);
    layout.click("onMessengerInvite", &InviteFriendsDialog::onMessengerInvite);
    layout.click("onBuddiesInvite", &InviteFriendsDialog::onBuddiesInvite);
}

void InviteFriendsDialog::count(const char* name, const char* number)
{
    // Each choice is counted twice: by name among all shares of the game, and by number among
    // those of friends' rooms.
    PlatformService::getInstance()->onEventOneByOne(events::gameShared, {name, "1"});
    PlatformService::getInstance()->onEventOneByOne(events::friendsRoomShared, {number, "1"});
}

void InviteFriendsDialog::share(Way way, const char* name, const char* number)
{
    count(name, number);
    // The enum's number goes out as it is, so its values must not be changed on this side alone.
    RoomLinks::shareToInviteFriends(int(way), m_roomCode, m_gameType, Classic);
    removeMyFromParent(true);
}

void InviteFriendsDialog::onBuddiesInvite()
{
    // Keeps the dialog alive to the end of the method, even if opening the list should drop other
    // references to it.
    const RefPtr<Node> alive(this);
    count("BuddiesInvite", "4");
    SceneManager::open<OnlineMultiFriendsListDialog>(m_gameType, 0);
    removeMyFromParent(true);
}

void InviteFriendsDialog::onTouchEnded(const Touch& touch) { closeIfTappedBeside(m_panel, touch); }
