#pragma once

#include "GameUI/WinAndLose/ResultDialog.h"

class PlayerData;

// The result of a game with two players. Against the computer there are no players to name: it shows how
// often the user has won and lost.
class WinAndLoseDialog : public ResultDialog {
    SCREEN(WinAndLoseDialog)

public:
    void showWin(EM_GAME_TYPE type, EM_GAME_MODE mode, int coins, PlayerData* winner, PlayerData* loser);
    void showLose(EM_GAME_TYPE type, PlayerData* winner, PlayerData* loser);

private:
    void bind(LayoutBinder&) override;
    void showPlayers(EM_GAME_TYPE type, PlayerData* winner, PlayerData* loser);
    void offerBuddy(Button* button, PlayerData* player);
    void onAddBuddy(Ref* button) { addBuddy(static_cast<Button*>(button), m_rivalId); }

    Label* m_winner = nullptr;
    Label* m_loser = nullptr;
    std::array<Button*, 2> m_buddyButtons{}; // of the winner and of the loser
    std::string m_rivalId;
};
