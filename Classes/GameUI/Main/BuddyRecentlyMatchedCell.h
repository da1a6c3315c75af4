/*
 * Declares a row that shows one player at a time and gets the action of its add button from its
 * owner.
 */
#pragma once

#include "Data/FriendsNet.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <functional>

// Somebody whom the player has met in an online game.
class BuddyRecentlyMatchedCell : public LayoutCell {
    SCREEN(BuddyRecentlyMatchedCell)

public:
    void initWithData(FriendsNet* player, std::function<void()> onAdd);

private:
    void bind(LayoutBinder&) override;
    void onAddAsBuddy();
    void onPlayerInfo();

    Sprite* m_head = nullptr;
    Node* m_online = nullptr;
    Label* m_name = nullptr;
    RefPtr<FriendsNet> m_player;
    // Replaced with each player; whatever it captures lives until then.
    std::function<void()> m_onAdd;
};
