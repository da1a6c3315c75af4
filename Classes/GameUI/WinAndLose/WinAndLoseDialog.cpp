#include "GameUI/WinAndLose/WinAndLoseDialog.h"

#include "Service/Game/GameService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/StatisticsService.h"

void WinAndLoseDialog::bind(LayoutBinder& layout)
{
    ResultDialog::bind(layout);
    layout.member("winTimesCountLabel", m_winner);
    layout.member("loseTimesCountLabel", m_loser);
    layout.members("addBuddy%dControl", m_buddyButtons);
    layout.click("onAddBuddy1", &WinAndLoseDialog::onAddBuddy);
    layout.click("onAddBuddy2", &WinAndLoseDialog::onAddBuddy);
}

void WinAndLoseDialog::showWin(
    EM_GAME_TYPE type, EM_GAME_MODE mode, int coins, PlayerData* winner, PlayerData* loser)
{
    auto* game = GameService::getInstance();
    game->statisticsSettlementWin(Won);
    game->statisticsSettlementData();
    game->statisticsSettlementLayer(PageType::Shown);
    showPlayers(type, winner, loser);
    showCoins(coins);
    celebrate(mode == PassAndPlay ? "Text_wellPlayed" : "youWinLabel");
}

void WinAndLoseDialog::showLose(EM_GAME_TYPE type, PlayerData* winner, PlayerData* loser)
{
    auto* game = GameService::getInstance();
    game->statisticsSettlementWin(Lost);
    showPlayers(type, winner, loser);
    showCoins(game->getWinAddByRank(2));
    playTimeline("TlLoseIn");
}

void WinAndLoseDialog::showPlayers(EM_GAME_TYPE type, PlayerData* winner, PlayerData* loser)
{
    offerBuddy(m_buddyButtons[0], winner);
    offerBuddy(m_buddyButtons[1], loser);
    if (winner && loser) {
        m_winner->setText(winner->getName());
        m_loser->setText(loser->getName());
        return;
    }
    const GDUserData* user = UserDao::getInstance()->getUserData();
    m_winner->setText(std::to_string(type == Ludo ? user->getFlyWin() : user->getSnakeWin()));
    m_loser->setText(std::to_string(type == Ludo ? user->getFlyLose() : user->getSnakeLose()));
}

void WinAndLoseDialog::offerBuddy(Button* button, PlayerData* player)
{
    const bool isRival =
        player && GameService::getInstance()->isOnline() && player->getDirection() != OwnDirection;
    if (isRival)
        m_rivalId = player->getId();
    button->setVisible(isRival && !player->getIsFriend());
}
