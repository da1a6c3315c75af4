#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"
#include "Service/Game/Screens.h"

// Reminds the player of stars for the game, of coins for a video, or of an end to the advertisements.
class ReminderDialog : public OpeningDialog {
    SCREEN(ReminderDialog)

public:
    void onEnter() override;

private:
    void bind(LayoutBinder&) override;
    void onCreated(EM_REMINDERDIALOG_TYPE kind);
    void onOk();
    void rate();

    Label* m_currency = nullptr;
    Label* m_price = nullptr;
    EM_REMINDERDIALOG_TYPE m_kind = RateUs;
};
