#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"
#include "Service/Game/GameTypes.h"

#include <map>

class PlayerData;

// The result of a game with three or more players, by place.
class WinAndLoseFourDialog : public LayoutDialog {
public:
    static RefPtr<WinAndLoseFourDialog> createInstance();

    // goesOn: the user has finished, the others still play.
    void showDialog(EM_GAME_MODE mode, EM_GAME_TYPE type, int prize,
        const std::map<int, RefPtr<PlayerData>>& places, bool goesOn);
};
