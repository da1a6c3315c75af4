/*
 * Declares the stake chooser for two-player online matches: the buttons change m_stakeLevel
 * through showStake, and onPlay sends that level to the server.
 */
#pragma once

#include "GameUI/SelectLayer/GameSetupDialog.h"

// Chooses the stake of an online match of Snakes & Ladders for two.
class SelectRoomDialog : public GameSetupDialog {
    SCREEN(SelectRoomDialog, "OnlineMultiSelectRoomDialog")

public:
    void onNodeLoaded() override;

private:
    void bind(LayoutBinder&) override;
    // Ends the block on clicks that onNodeLoaded sets, so no button works while the dialog is
    // still coming in.
    void onOpened() override { setIsClick(true); }
    void onCreated(int createType = FromHome);
    void countPage(PageType type) override;
    void onReduceCoins() { showStake(-1); }
    void onPlusCoins() { showStake(+1); }
    void onPlay();
    void onBack() override { returnHome(); }
    void showStake(int change);
    void roomEntered();

    Label* m_coins = nullptr;
    Node* m_entryCoin = nullptr;
    Label* m_entryCoins = nullptr;
    NineSlice* m_roomPicture = nullptr;
    int m_stakeLevel = 2;
};
