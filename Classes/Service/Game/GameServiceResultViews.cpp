/*
 * Books the user's result in the counters and shows the result, as a list of places or as a pair.
 * Both views set m_isResultShown, which lets isLeaveTheGame agree to leaving after a win.
 */
#include "Service/Game/GameService.h"

#include "Service/Game/Counters.h"
#include "Service/Game/UserDao.h"

// The user's own record.
void GameService::recordResult()
{
    if (m_isWin || getGameMode() != PassAndPlay)
        Counters::saveContinuousVictory(m_isWin ? 1 : 0);
    if (getGameMode() != AgainstComputer)
        return;
    Counters::saveRounds(1);
    Counters::saveConsecutiveFailures(m_isWin ? -1 : 1);
    if (!m_isWin)
        UserDao::getInstance()->lose(getGameMode(), getGameType());
}

void GameService::showWinAndLoseView(bool goesOn)
{
    m_isResultShown = true;
    m_table->showResult(placed(m_standings.placesOfAll(m_position)), goesOn);
}

void GameService::showWinAndLoseView(PlayerData* finisher)
{
    m_isResultShown = true;
    m_table->showResultOfTwo(finisher, otherPlayer(finisher));
}

// Who lost against the winner; the last one to be left when others have gone before.
PlayerData* GameService::otherPlayer(const PlayerData* winner) const
{
    // An active player replaces a removed one found earlier; a removed one counts only while
    // nobody else is found.
    PlayerData* other = nullptr;
    for (const auto& [number, player] : m_players)
        if (player != winner && (player->getIsActivity() || (!other && m_removeNums.contains(number))))
            other = player;
    return other;
}
