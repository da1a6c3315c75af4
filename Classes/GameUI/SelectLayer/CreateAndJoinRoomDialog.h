/*
 * Declares a dialog with two tabs, one for making a room and one for entering a room by its code.
 * The click handlers funnel into a few shared methods: both tabs go through changeType, and both
 * stake buttons go through showStake, which takes a signed step. Asking for a new room uses the
 * same ask method as a room code does, with a constant in the code's place.
 */
#pragma once

#include "GameUI/SelectLayer/GameSetupDialog.h"
#include "GameUI/SelectLayer/RoomCodeBox.h"
#include "Service/Game/CommandHandler.h"

// Opens a room for friends, or enters one with its code.
class CreateAndJoinRoomDialog : public GameSetupDialog {
    SCREEN(CreateAndJoinRoomDialog)

public:
    void onCreated(EM_GAME_TYPE gameType, EM_CREATE_TYPE createType);
    void onNodeLoaded() override;

private:
    // Numbered from 1, whereas an index into m_tabs starts at 0.
    enum Tab { Create = 1, Join = 2 };

    void bind(LayoutBinder&) override;
    void countPage(PageType type) override;
    void onCreateRoomMenu() { changeType(Create); }
    void onJoinRoomMenu() { changeType(Join); }
    void onSelectColor(Ref* button);
    void onReduceCoins() { showStake(-1); }
    void onPlusCoins() { showStake(+1); }
    void onButtonInput(Ref* key);
    void onCreateRoom() { ask(CommandHandler::newRoom); }
    void onCustomJoinRoom();

    void changeType(Tab tab);
    void selectColor(int color);
    void showStake(int change);
    void sparkle();
    void ask(const std::string& roomCode);

    Label* m_coins = nullptr;
    Node* m_coin = nullptr;
    std::array<Button*, 2> m_tabs{};
    std::array<Button*, 4> m_colorButtons{};
    std::array<Node*, 4> m_colorMarks{};
    Label* m_entryCoins = nullptr;
    NineSlice* m_roomPicture = nullptr;
    Node* m_codePlace = nullptr;
    RoomCodeBox m_codeBox;

    EM_GAME_TYPE m_gameType = Ludo;
    int m_colorIndex = 0;
    int m_stakeLevel = 2;
};
