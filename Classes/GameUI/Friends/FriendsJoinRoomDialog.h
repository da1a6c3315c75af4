#pragma once

#include "GameUI/Friends/RoomCodeDialog.h"
#include "GameUI/SelectLayer/RoomCodeBox.h"

// Enters a room by the last code that this device knows, or by a typed one.
class FriendsJoinRoomDialog : public RoomCodeDialog {
    SCREEN(FriendsJoinRoomDialog)

public:
    FriendsJoinRoomDialog()
        : RoomCodeDialog("FJoinRoom")
    {
    }
    void onCreated(EM_GAME_TYPE gameType, screens::Then onBack);

private:
    void bind(LayoutBinder&) override;
    void onCustomJoinRoom() { enter(m_codeBox.code()); }
    void onJoinRoom() { enter(m_savedCode); }
    void onShareRoom();

    Node* m_savedRoom = nullptr;
    Label* m_savedCodeLabel = nullptr;
    Node* m_codePlace = nullptr;
    Node* m_joinButton = nullptr;
    RoomCodeBox m_codeBox;
    std::string m_savedCode;
};
