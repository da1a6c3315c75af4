#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"

// A theme has been unlocked. Nothing opens it: there are no themes yet.
class UnlockDialog : public OpeningDialog {
    SCREEN(UnlockDialog)

    void bind(LayoutBinder& layout) override { layout.click("onCheckTheme", &UnlockDialog::onCheckTheme); }
    void onCheckTheme() { } // there is nothing to look at yet
};
