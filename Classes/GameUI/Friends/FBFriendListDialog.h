#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The frame of a list of Facebook friends. Nothing fills it yet.
class FBFriendListDialog : public LayoutDialog {
    SCREEN(FBFriendListDialog)

private:
    void bind(LayoutBinder& layout) override
    {
        layout.click("onSearchFriend", &FBFriendListDialog::onSearchFriend);
    }
    void onSearchFriend() { }
};
