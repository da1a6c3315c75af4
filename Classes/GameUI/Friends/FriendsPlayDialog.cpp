/*
 * Leads from one menu to the dialogs for creating and joining a room, and to sharing. The page
 * statistics follow what is in view: the menu counts as hidden when a room dialog opens and as
 * shown when that dialog calls back on closing.
 */
#include "GameUI/Friends/FriendsPlayDialog.h"

#include "GameUI/Friends/FBFriendListDialog.h"
#include "GameUI/Friends/FriendsCreateRoomDialog.h"
#include "GameUI/Friends/FriendsJoinRoomDialog.h"
#include "GameUI/Main/ShareGame.h"
#include "Service/Game/Profile.h"
#include "Service/Platform/StatisticsService.h"

void FriendsPlayDialog::bind(LayoutBinder& layout)
{
    layout.click("onCreateRoom", &FriendsPlayDialog::onCreateRoom);
    layout.click("onJoinRoom", &FriendsPlayDialog::onJoinRoom);
    layout.click("onFacebookFriends", &FriendsPlayDialog::onFacebookFriends);
    layout.click("onChoosePlayers", &FriendsPlayDialog::onChoosePlayers);
}

void FriendsPlayDialog::onCreated(EM_GAME_TYPE gameType, EM_CREATE_TYPE createType)
{
    setIsClick(false); // until it has come in
    closeWith("onBack");
    setCreateType(createType);
    m_gameType = gameType;
    // The main page is counted out before this one is counted in. `m_gameType` must be set by
    // then, as `countPage` reports it.
    StatisticsService::getInstance()->statisticsMainLayer(PageType::Hidden);
    countPage(PageType::Shown);
}

void FriendsPlayDialog::countPage(PageType type)
{
    StatisticsService::getInstance()->statisticsOther("Friends", FriendsRoom, m_gameType, 0, type);
}

template <class Dialog> void FriendsPlayDialog::openRoom()
{
    countPage(PageType::Hidden);
    // The callback becomes the dialog's `onBack`, which RoomCodeDialog runs in
    // `removeMyFromParent`.
    SceneManager::open<Dialog>(m_gameType, [this] { countPage(PageType::Shown); });
}

void FriendsPlayDialog::onCreateRoom() { openRoom<FriendsCreateRoomDialog>(); }
void FriendsPlayDialog::onJoinRoom() { openRoom<FriendsJoinRoomDialog>(); }

void FriendsPlayDialog::onFacebookFriends()
{
    // Without a saved room code the game itself is shared, otherwise the code of that room.
    const std::string room = Profile::getRoomCode();
    if (room.empty())
        shareGame(this, "main");
    else
        shareRoomCode(room);
}

void FriendsPlayDialog::onChoosePlayers() { SceneManager::open<FBFriendListDialog>(); }
