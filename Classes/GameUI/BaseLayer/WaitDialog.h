#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Covers the table of an online game until the server starts it. Only the server can close it.
class WaitDialog : public LayoutDialog {
    SCREEN(WaitDialog, "OnlineMultiWaitingDialog")

public:
    void onEnter() override;

private:
    void reportLongWait();
    void remove();
};
