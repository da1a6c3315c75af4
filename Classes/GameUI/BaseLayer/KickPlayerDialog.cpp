/*
 * Lists the active players in rows without gaps and removes one after a confirmation, or closes
 * itself and leads on to the exit dialog. m_players grows in step with the rows, so the row of a
 * pressed button gives its player.
 */
#include "GameUI/BaseLayer/KickPlayerDialog.h"

#include "Constants/Events.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

void KickPlayerDialog::bind(LayoutBinder& layout)
{
    layout.members("player%dNode", m_rows);
    layout.members("playerName%dLabel", m_names);
    layout.members("color%dSprite", m_colors);
    layout.member("groundSlice", m_ground);
    layout.member("footerNode", m_footer);
    layout.click("onKickOut", &KickPlayerDialog::onKickOut);
    layout.click("onBackToMenu", &KickPlayerDialog::onBackToMenu);
}

void KickPlayerDialog::onNodeLoaded()
{
    for (const auto& [number, player] : GameService::getInstance()->getPlayerDataList()) {
        if (!player->getIsActivity())
            continue;
        // The next free row, not the player's number: with players 1 and 3 active, player 3 lands
        // at index 1.
        const std::size_t row = m_players.size();
        m_names[row]->setText(player->getName());
        m_colors[row]->setFrame(
            StringUtil::getGString("MainLayer_SelectColor_%d.png", player->getColorIndex()));
        m_players.push_back(player);
    }
    UIUtil::showRows(m_rows, m_players.size(), m_ground, m_footer);
}

void KickPlayerDialog::onKickOut(Ref* button)
{
    // Relies on the row nodes being tagged from 1: tag 2 gives index 1. For a tag without a
    // player, at() below throws.
    const auto row = std::size_t(static_cast<Node*>(button)->parent()->tag() - 1);
    Dialogs::showExitConfirmDialog(
        ThrowPlayerOut, [dialog = RefPtr<KickPlayerDialog>(this), player = m_players.at(row)] {
            PlatformService::getInstance()->onEventOneByOne(events::localPlayers, {"KickPlayer", "1"});
            GameService::getInstance()->removePlayer(player->getPlayerNum(), true);
            dialog->removeMyFromParent(true);
        });
}

void KickPlayerDialog::onBackToMenu()
{
    // Removal may drop the last reference to this dialog, so one is held until the method ends.
    const RefPtr<Node> alive(this);
    removeMyFromParent(true);
    if (screens::leaveGame.shown())
        return;
    GameService::getInstance()->statisticsSettlementWin(Left);
    Dialogs::showExitDialog();
}
