#pragma once

#include "GameUI/Friends/RoomCodeDialog.h"

// Draws the code of a new room, to be copied, shared and entered.
class FriendsCreateRoomDialog : public RoomCodeDialog {
    SCREEN(FriendsCreateRoomDialog)

public:
    FriendsCreateRoomDialog()
        : RoomCodeDialog("FCreateRoom")
    {
    }
    void onCreated(EM_GAME_TYPE gameType, screens::Then onBack);

private:
    void bind(LayoutBinder&) override;
    void onJoinRoom() { enter(m_roomCode); }
    void onShareRoom();
    void onCopyCode();

    Label* m_code = nullptr;
    std::string m_roomCode;
};
