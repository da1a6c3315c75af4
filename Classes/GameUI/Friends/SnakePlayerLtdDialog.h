#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"
#include "Service/Game/Screens.h"

// The last step into a friends' room of Snakes & Ladders whose code a device has drawn.
class SnakePlayerLtdDialog : public OpeningDialog {
    SCREEN(SnakePlayerLtdDialog)

public:
    void onCreated(const std::string& roomCode, screens::Then onBack);
    void removeMyFromParent(bool remove) override;

private:
    void bind(LayoutBinder&) override;
    void onOkay();
    void changeUrlEnterRoom();
    void enterRoom();

    Label* m_coins = nullptr;
    std::string m_roomCode;
    screens::Then m_onBack;
};
