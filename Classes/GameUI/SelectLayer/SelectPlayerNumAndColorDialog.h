#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Chooses number of players, colour and stake of a game.
class SelectPlayerNumAndColorDialog : public LayoutDialog {
public:
    static RefPtr<SelectPlayerNumAndColorDialog> createInstance(
        int gameMode, int gameType, int value = 2, int createType = 0)
    {
        return {};
    }
};
