#pragma once

#include "GameUI/Main/CountedDialog.h"

// Asks before the player leaves a friends' room.
class OnlineQuitRoomDialog : public CountedDialog {
    SCREEN(OnlineQuitRoomDialog)

public:
    void onCreated(std::function<void()> onYes) { m_onYes = std::move(onYes); }

private:
    void bind(LayoutBinder&) override;
    void onYes();
    void onNo() { removeMyFromParent(true); }

    std::function<void()> m_onYes;
};
