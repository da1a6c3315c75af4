#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The player's coins do not reach a room's stake. Nothing opens it: the server refuses, and a notice says so.
class OnlineRoomLackCoinDialog : public LayoutDialog {
    SCREEN(OnlineRoomLackCoinDialog)

private:
    void bind(LayoutBinder&) override;
    void onGetMoreCoins();
};
