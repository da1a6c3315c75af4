#pragma once

#include "LibZelkor/ObjectBase/OpeningDialog.h"

enum class PageType;

// A dialog that the statistics count as a page of its own, in place of the one below.
class PageDialog : public OpeningDialog {
public:
    void onEnter() override;
    void onExit() override;

protected:
    void countPage(PageType type);

private:
    virtual std::string page() const { return getClassName(); }
    virtual const char* pageBelow() const { return "MainLayer"; }
};
