#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// Covers the table of an online game until the server starts it. Only the server can close it.
class WaitDialog : public LayoutDialog {
public:
    static RefPtr<WaitDialog> createInstance();

    void onEnter() override;

private:
    void reportLongWait();
    void remove();
};
