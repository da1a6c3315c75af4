#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

class InviteNet;

// Somebody challenges the player to a game.
class BuddyChallengeNoticeDialog : public LayoutDialog {
public:
    static RefPtr<BuddyChallengeNoticeDialog> createInstance(InviteNet* invitation) { return {}; }
};
