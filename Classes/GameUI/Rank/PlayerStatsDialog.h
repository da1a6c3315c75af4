#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

class FriendsNet;

// A player's profile and statistics.
class PlayerStatsDialog : public LayoutDialog {
public:
    static RefPtr<PlayerStatsDialog> createInstance(FriendsNet* player) { return {}; }
};
