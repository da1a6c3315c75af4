/*
 * Draws a room code on the device, stores it in the profile and shows it. Joining, sharing and
 * copying use this one stored string, so `onCreated` has to run before the buttons are of use.
 */
#include "GameUI/Friends/FriendsCreateRoomDialog.h"

#include "GameUI/Main/ShareGame.h"
#include "Service/Game/Profile.h"
#include "Service/Platform/PlatformService.h"
#include "base/Random.h"
#include "text/Label.h"

void FriendsCreateRoomDialog::bind(LayoutBinder& layout)
{
    layout.member("roomCodeCreatedLabel", m_code);
    layout.click("onJoinRoom", &FriendsCreateRoomDialog::onJoinRoom);
    layout.click("onShareRoom", &FriendsCreateRoomDialog::onShareRoom);
    layout.click("onCopyCode", &FriendsCreateRoomDialog::onCopyCode);
}

void FriendsCreateRoomDialog::onCreated(EM_GAME_TYPE gameType, screens::Then onBack)
{
    open(gameType, std::move(onBack));
    // Starting at 1000 gives four digits without a leading zero, so number and text agree.
    m_roomCode = std::to_string(engine::random::number(1000, 9999));
    // FriendsJoinRoomDialog reads this later as its saved code.
    Profile::saveRoomCode(m_roomCode);
    m_code->setText(m_roomCode);
}

void FriendsCreateRoomDialog::onShareRoom() { shareRoomCode(m_roomCode); }

void FriendsCreateRoomDialog::onCopyCode()
{
    PlatformService::getInstance()->copyToClipboardManager(m_roomCode);
}
