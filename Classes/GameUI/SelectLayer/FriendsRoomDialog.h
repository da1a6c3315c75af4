#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "Service/Game/Screens.h"

// Over the lobby of a friends' room: its code, how long it still waits, and ways to start, invite and leave.
class FriendsRoomDialog : public LayoutDialog {
    SCREEN(FriendsRoomDialog)

public:
    void onCreated(EM_GAME_TYPE gameType, int stake, const std::string& roomCode);
    void setWays(screens::Then onLeave, screens::Then onTimeOver);
    void showMembers(int count, bool isOwner); // two can play, and only the owner starts
    void onNodeLoaded() override;

private:
    void bind(LayoutBinder&) override;
    void updateTime();
    void onStartGame();
    void onInviteFriends();
    void onBack() override;

    std::array<Node*, 2> m_boardCovers{}; // by game
    Label* m_title = nullptr;
    Label* m_code = nullptr;
    Label* m_countDown = nullptr;
    Node* m_costNode = nullptr;
    Label* m_cost = nullptr;
    Button* m_startButton = nullptr;

    EM_GAME_TYPE m_gameType = Ludo;
    std::string m_roomCode;
    screens::Then m_onLeave, m_onTimeOver;
    long long m_openedAt = 0; // in seconds
    long long m_secondsLeft = 0;
    bool m_isOwner = false;
};
