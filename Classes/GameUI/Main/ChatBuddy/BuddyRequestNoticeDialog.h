#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

class FriendsNet;

// Somebody wants to be a buddy.
class BuddyRequestNoticeDialog : public LayoutDialog {
public:
    static RefPtr<BuddyRequestNoticeDialog> createInstance(FriendsNet* player) { return {}; }
};
