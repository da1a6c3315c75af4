#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"

// Leave the running game? A game on one device can be saved first, one against the computer saves itself.
class ExitDialog : public OpeningDialog {
    SCREEN(ExitDialog, "EndGameConfirmDialog")

    void bind(LayoutBinder&) override;
    void onOkay();
};
