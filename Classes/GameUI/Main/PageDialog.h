#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"

// A dialog that the statistics count as a page of its own, in place of the one below.
class PageDialog : public OpeningDialog {
public:
    void onEnter() override;
    void onExit() override;

protected:
    virtual const char* pageBelow() const { return "MainLayer"; }
};
