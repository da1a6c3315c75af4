#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

// A row in the list of Facebook friends. Nothing opens it: BuddiesCell shows them.
class FBFriendsCell : public LayoutCell {
    SCREEN(FBFriendsCell)

private:
    void bind(LayoutBinder&) override;
    void onInviteToJoin() { }

    Label* m_name = nullptr;
    Sprite* m_head = nullptr;
};
