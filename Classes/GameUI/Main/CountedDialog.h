#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// A dialog that the statistics count as a page while it is open.
class CountedDialog : public LayoutDialog {
public:
    void onEnter() override;
    void onExit() override;
};
