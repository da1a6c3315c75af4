#pragma once

#include "LibZelkor/ObjectBase/LayoutDialog.h"

class FriendsNet;
class PlayerData;

// A player's profile and statistics.
class PlayerStatsDialog : public LayoutDialog {
public:
    static RefPtr<PlayerStatsDialog> createInstance(FriendsNet* player) { return {}; }
    static RefPtr<PlayerStatsDialog> ofSeat(PlayerData* player) { return {}; } // at the table
};
