#include "GameUI/WinAndLose/WinAndLoseFourDialog.h"

#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/Factory/LayoutLayerLoader.h"
#include "LibZelkor/Factory/SceneFactory.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Platform/StatisticsService.h"

static const LayoutLayerLoader<WinAndLoseFourDialog> loader{"WinLose4PAccountsDialog"};

static GameService& game() { return *GameService::getInstance(); }

RefPtr<WinAndLoseFourDialog> WinAndLoseFourDialog::createInstance()
{
    return SceneFactory::getLayer<WinAndLoseFourDialog>("WinLose4PAccountsDialog");
}

void WinAndLoseFourDialog::bind(LayoutBinder& layout)
{
    ResultDialog::bind(layout);
    layout.members("rank%dNode", m_rows);
    layout.members("rankNum%dSprite", m_medals);
    layout.members("playerHead%dSprite", m_heads);
    layout.members("playerTrim%dCCB", m_trims);
    layout.members("PlayerName%dLabel", m_names);
    layout.members("playerNation%dSprite", m_flags);
    layout.members("coinsReward%dLabel", m_coins);
    layout.members("coinsReward%dSprite", m_coinIcons);
    layout.members("addBuddy%dControl", m_buddyButtons);
    layout.member("groundSlice", m_ground);
    layout.member("footerNode", m_footer);
    layout.member("winnerTextNode", m_winnerNode);
    layout.click("onObserve", &WinAndLoseFourDialog::onObserve);
    layout.click("onAddBuddy", &WinAndLoseFourDialog::onAddBuddy);
}

void WinAndLoseFourDialog::showDialog(const Places& places, bool goesOn)
{
    game().statisticsSettlementData();
    game().statisticsSettlementLayer(PageType::Shown);
    int userPlace = maxPlayers;
    showCoins(0);
    for (const auto& [place, player] : places) {
        if (!player || place < 1 || place > maxPlayers)
            continue;
        if (player->getDirection() == OwnDirection)
            userPlace = place;
        showPlayer(place, *player, goesOn);
    }
    UIUtil::showRows(m_rows, places.size(), m_ground, m_footer);
    showWaysOn(goesOn);
    showOutcome(userPlace, goesOn);
}

void WinAndLoseFourDialog::showPlayer(int place, const PlayerData& player, bool goesOn)
{
    const auto row = std::size_t(place - 1);
    const bool isUser = player.getDirection() == OwnDirection;
    const bool isLocal = game().getGameMode() == PassAndPlay;
    m_ids[row] = player.getId();
    m_names[row]->setText(player.getName());
    if (const auto head = PlayerService::getInstance()->getPlayerHead(player.getHead(), "", "", 0, 0, 1))
        m_heads[row]->setFrame(head.get());
    m_trims[row]->setVisible(!isLocal);
    m_trims[row]->setTrimCell(player.getTrimsId());
    m_flags[row]->setVisible(!isLocal && player.getNationId() >= 0);
    if (player.getNationId() >= 0)
        m_flags[row]->setFrame(StringUtil::getGString("nation_%d.png", player.getNationId()));
    m_buddyButtons[row]->setVisible(game().isOnline() && !isUser && !player.getIsFriend());

    // Friends get points for every place, but only once they have it.
    const bool hasPlace = player.getIsWin() || (game().getGameMode() == FriendsRoom && !goesOn);
    int coins = hasPlace && game().isOnline() ? game().getWinAddByRank(place) : 0;
    if (isUser && game().getGameMode() == AgainstComputer)
        coins = game().getWinCoins();
    m_medals[row]->setVisible(hasPlace);
    m_coins[row]->setText("+" + std::to_string(coins));
    m_coins[row]->setVisible(coins > 0);
    m_coinIcons[row]->setVisible(coins > 0);
    if (isUser)
        showCoins(coins);
}

void WinAndLoseFourDialog::showOutcome(int userPlace, bool goesOn)
{
    const bool isLocal = game().getGameMode() == PassAndPlay;
    m_winnerNode->setVisible(isLocal);
    if (isLocal) {
        celebrate("Text_wellPlayed");
        playTimeline("TlWinNativeIn");
        return;
    }
    const bool isWin = game().isOnline() ? userPlace <= 2 : game().getIsWin();
    game().statisticsSettlementWin(isWin ? Won : Lost);
    if (isWin)
        celebrate(userPlace == 1 ? "youWinLabel" : "Text_wellPlayed");
    if (!game().isOnline())
        playTimeline(isWin ? "TlWinNativeIn" : "TlLoseAIIn");
    else
        playTimeline(!isWin ? "TlLoseIn" : goesOn ? "TlWinObserveIn" : "TlWinIn");
}

// The board comes back, and the user watches the others.
void WinAndLoseFourDialog::onObserve()
{
    game().statisticsSettlementLayer(PageType::Hidden);
    if (FlyGameCell* board = game().getFlyGameCell())
        board->winChangeUIDown();
    SceneManager::getInstance()->removeCurrentView(this, false);
}

void WinAndLoseFourDialog::onAddBuddy(Ref* button)
{
    for (std::size_t row = 0; row < m_ids.size(); ++row)
        if (m_buddyButtons[row] == button)
            addBuddy(m_buddyButtons[row], m_ids[row]);
}
