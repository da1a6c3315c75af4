#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "Service/Game/GameTypes.h"

class PlayerData;

// The result of a game with two players. Against the computer there are no players to name.
class WinAndLoseDialog : public LayoutDialog {
public:
    static RefPtr<WinAndLoseDialog> createInstance();

    void showWin(EM_GAME_TYPE type, EM_GAME_MODE mode, int coins, PlayerData* winner, PlayerData* loser);
    void showLose(EM_GAME_TYPE type, EM_GAME_MODE mode, PlayerData* winner, PlayerData* loser);
};
