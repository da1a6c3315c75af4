/*
 * Fills a row with a player's name, head and online mark, keeps the player for the stats dialog,
 * and leaves the adding to the callback from initWithData, so the row itself sends nothing.
 */
#include "GameUI/Main/BuddyRecentlyMatchedCell.h"

#include "GameUI/Main/PlayerHead.h"
#include "Service/Game/Dialogs.h"

void BuddyRecentlyMatchedCell::bind(LayoutBinder& layout)
{
    layout.member("playerHeadSprite", m_head);
    layout.member("playerOnlineIconSprite", m_online);
    layout.member("playerNameLabel", m_name);
    layout.click("onAddAsBuddy", &BuddyRecentlyMatchedCell::onAddAsBuddy);
    layout.click("onPlayerInfo", &BuddyRecentlyMatchedCell::onPlayerInfo);
}

void BuddyRecentlyMatchedCell::initWithData(FriendsNet* player, std::function<void()> onAdd)
{
    m_player = player;
    m_onAdd = std::move(onAdd);
    showPlayerName(m_name, player->getName());
    showHead(m_head, *player);
    m_online->setVisible(player->getIsOnline());
}

void BuddyRecentlyMatchedCell::onAddAsBuddy()
{
    const auto onAdd = m_onAdd; // the row goes on to the next player meanwhile
    // An empty std::function throws when called, so initWithData has to be given a real one.
    onAdd();
}

void BuddyRecentlyMatchedCell::onPlayerInfo() { Dialogs::showPlayerStatsDialog(m_player.get()); }
