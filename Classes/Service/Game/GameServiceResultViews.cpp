#include "Service/Game/GameService.h"

#include "GameUI/BaseLayer/GameLayer.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/WinAndLose/WinAndLoseDialog.h"
#include "GameUI/WinAndLose/WinAndLoseFourDialog.h"
#include "GameUI/WinAndLose/WinLoseLocalDialog.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/UserDao.h"

// A moment after the last move the board steps aside for the result.
void GameService::openResult(std::function<void()> openDialog)
{
    recordResultOnce();
    m_gameLayer->once("showWinAndLoseView", isLudo() ? 0.25f : 0.05f, [this, openDialog] {
        if (m_flyGameCell)
            m_flyGameCell->winChangeUI();
        if (isLocalLudo())
            SceneManager::open<WinLoseLocalDialog>();
        else
            openDialog();
    });
}

// The user's own record, with the first result of a game.
void GameService::recordResultOnce()
{
    if (std::exchange(m_isResultShown, true))
        return;
    auto* user = UserDao::getInstance();
    if (m_isWin || getGameMode() != PassAndPlay)
        user->saveContinuousVictory(m_isWin ? 1 : 0);
    if (getGameMode() != AgainstComputer)
        return;
    user->saveRounds(1);
    user->saveConsecutiveFailures(m_isWin ? -1 : 1);
    if (!m_isWin)
        user->lose(getGameMode(), getGameType());
}

void GameService::showWinAndLoseView(bool goesOn)
{
    openResult([goesOn, places = placesOfAll()] {
        if (auto* dialog = SceneManager::open<WinAndLoseFourDialog>())
            dialog->showDialog(places, goesOn);
    });
}

void GameService::showWinAndLoseView(PlayerData* finisher)
{
    openResult([this, winner = RefPtr<PlayerData>(finisher)] {
        auto* dialog = SceneManager::open<WinAndLoseDialog>();
        if (!dialog)
            return;
        const bool namesPlayers = getGameMode() != AgainstComputer;
        PlayerData* loser = namesPlayers ? otherPlayer(winner) : nullptr;
        if (m_isWin)
            dialog->showWin(
                getGameType(), getGameMode(), m_winCoins, namesPlayers ? winner.get() : nullptr, loser);
        else
            dialog->showLose(getGameType(), namesPlayers ? winner.get() : nullptr, loser);
    });
}

// Who lost against the winner; the last one to be left when others have gone before.
PlayerData* GameService::otherPlayer(const PlayerData* winner) const
{
    PlayerData* other = nullptr;
    for (const auto& [number, player] : m_players)
        if (player != winner && (player->getIsActivity() || (!other && m_removeNums.contains(number))))
            other = player;
    return other;
}
