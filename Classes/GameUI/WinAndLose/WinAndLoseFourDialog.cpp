#include "GameUI/WinAndLose/WinAndLoseFourDialog.h"

#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/GameService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Platform/StatisticsService.h"

static GameService& game() { return *GameService::getInstance(); }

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
    layout.members("coinsReward%dNode", m_coinNodes);
    layout.members("addBuddy%dControl", m_buddyButtons);
    layout.member("groundSlice", m_ground);
    layout.member("footerNode", m_footer);
    layout.member("observeControl", m_observeButton);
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
    m_observeButton->setVisible(goesOn);
    showOutcome(userPlace);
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
    if (player.getNationId() >= 0)
        m_flags[row]->setFrame(StringUtil::getGString("nation_%d.png", player.getNationId()));
    else // the coins take its place
        m_coinNodes[row]->setPosition(m_names[row]->position().x, m_coinNodes[row]->position().y);
    m_flags[row]->setVisible(player.getNationId() >= 0);
    m_buddyButtons[row]->setVisible(game().isOnline() && !isUser && !player.getIsFriend());

    // Friends get points for every place, but only once they have it.
    const bool hasPlace = player.getIsWin() || (game().getGameMode() == FriendsRoom && !goesOn);
    int coins = hasPlace && game().isOnline() ? game().getWinAddByRank(place) : 0;
    if (isUser && game().getGameMode() == AgainstComputer)
        coins = game().getWinCoins();
    m_medals[row]->setVisible(hasPlace);
    m_coins[row]->setText("+" + std::to_string(coins));
    m_coinNodes[row]->setVisible(coins > 0);
    const bool isNameAlone = coins <= 0 && player.getNationId() < 0 && !(isLocal && place == 1);
    if (isNameAlone)
        m_names[row]->setPosition(m_names[row]->position().x, m_heads[row]->position().y);
    if (isUser)
        showCoins(coins);
}

void WinAndLoseFourDialog::showOutcome(int userPlace)
{
    const bool isLocal = game().getGameMode() == PassAndPlay;
    const bool isWin = game().isOnline() ? userPlace <= 2 : game().getIsWin();
    m_winnerNode->setVisible(isLocal);
    if (!isLocal)
        game().statisticsSettlementWin(isWin ? Won : Lost);
    if (isWin)
        celebrate(userPlace == 1 && !isLocal ? "youWinLabel" : "Text_wellPlayed");
    else
        playTimeline("TlLoseIn");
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
