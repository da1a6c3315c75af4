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
    // Covers the screen until the dialog's list has come. The player is told when it stays away.
    void awaitList(bool isMissing);
    void listHasCome();

private:
    virtual std::string page() const { return getClassName(); }
    virtual const char* pageBelow() const { return "MainLayer"; }
};
