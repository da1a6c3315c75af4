#include "Service/Game/GameService.h"

#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/BaseLayer/GameLayer.h"
#include "GameUI/BaseLayer/GridCell.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/SoundService.h"
#include "Service/Game/UserDao.h"
#include "stage/Notifications.h"

static constexpr int pointsForHome = 10;

// The end of a move: the board is what the rules have said.
void GameService::land()
{
    const RefPtr<ChessmanSprite> pawn = std::exchange(m_movingPawn, nullptr);
    if (!pawn)
        return;
    beatBack(m_move.allBeaten());
    pawn->playAnimationByType(Idle, keepsLocked());
    putOnSquare(pawn, m_move.end());
    if (isOnline())
        UserDao::getInstance()->netUpdateMyCell(
            pawn->getPlayerNum(), pawn->getCellNum(), pawn->getCurIndex());
    if (m_move.isHome)
        reachHome(pawn);
    else if (isLudo() && pawn->getGridCell() && pawn->getGridCell()->getIsProtect())
        SoundService::getInstance()->playEffect("yx_Safety");
    m_gameLayer->showGuide();
    explainClosedHome(*pawn);
}

void GameService::reachHome(ChessmanSprite* pawn)
{
    SoundService::getInstance()->playEffect("yx_Final");
    if (isLudo())
        m_gameLayer->showGoalAction(pawn);
    if (isLocalLudo())
        addLocalScore(pawn->getPlayerNum(), pointsForHome);
    if (pawn->getPLocalOrder() == OwnDirection)
        ++m_enterCount;

    PlayerData* player = getPlayerData(pawn->getPlayerNum());
    if (!player->reachEndPoint(pawn))
        return;
    player->setIsActivity(false);
    ++m_finishedCount;
    for (int i = 0; i < player->getPlayerCellNum(); ++i) // quick games end with the first pawn
        if (ChessmanSprite* other = player->getPlayerCell(i); !other->getIsOver() && other->getCurIndex() > 0)
            walkBack(other);
    post("game_over", player->getPlayerNum());
}

// A new player's pawn comes near a home column that is still closed.
void GameService::explainClosedHome(const ChessmanSprite& pawn)
{
    const bool isNear =
        pawn.getCurIndex() <= m_board.lastOnRing() && pawn.getCurIndex() > m_board.lastOnRing() - 5;
    if (getGameMode() == AgainstComputer && pawn.getPlayerNum() == 1 && isNear && position().isHomeClosed(1))
        GameHelper::getInstance()->explainQuickRules();
}

// Who throws next, once every captured pawn is back in its base.
void GameService::passOn()
{
    if (!m_returning.empty())
        return;
    if (isOnline())
        return reportMove();
    if (!isRunning())
        return;
    if (m_move.throwsAgain)
        enableThrow();
    else if (isLudo() ? m_move.hasFinished && getGameMode() == AgainstComputer : !m_move.ride)
        nextPlayer();
    else
        delayNextPlayer();
}

// At once all that is still on its way, for a picture of the board between two moves.
void GameService::finishMove()
{
    if (m_movingPawn)
        m_movingPawn->stopAllActions();
    land();
    for (const auto& pawn : std::vector(m_returning)) {
        pawn->stopAllActions();
        putOnBase(pawn);
    }
}

void GameService::addLocalScore(int playerNum, int points)
{
    m_localScores[std::size_t(playerNum - 1)] += points;
    m_localTotalScores[std::size_t(playerNum - 1)] += points;
    m_gameLayer->setLocalScore(m_localTotalScores);
}
