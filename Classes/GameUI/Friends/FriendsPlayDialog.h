#pragma once

#include "GameUI/SelectLayer/GameSetupDialog.h"

// The ways to play one game with friends: a new room, one with a code, and the friends themselves. Nothing
// opens this menu: `screens::friendsRoom` leads to CreateAndJoinRoomDialog.
class FriendsPlayDialog : public GameSetupDialog {
    SCREEN(FriendsPlayDialog)

public:
    void onCreated(EM_GAME_TYPE gameType, EM_CREATE_TYPE createType = FromHome);
    void onOpened() override { setIsClick(true); }

private:
    void bind(LayoutBinder&) override;
    void countPage(PageType type) override;
    void onCreateRoom();
    void onJoinRoom();
    void onFacebookFriends();
    void onChoosePlayers();
    void onBack() override { returnHome(); }
    template <class Dialog> void openRoom();

    EM_GAME_TYPE m_gameType = Ludo;
};
