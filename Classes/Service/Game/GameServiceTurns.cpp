#include "Service/Game/GameService.h"

#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/BaseLayer/GameLayer.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/Rules/ComputerPlayer.h"
#include "Service/Game/UserDao.h"
#include "base/Log.h"
#include "base/Random.h"
#include "stage/Notifications.h"

#include <algorithm>

static constexpr float pauseBetweenPlayers = 0.3f;
static constexpr float timeToThink = 1.0f; // of the computer
static constexpr int smartFromLevel = 4; // the computer, by the user's level

bool GameService::isMyTurn() const
{
    const PlayerData* player = getPlayerData(m_curPlayerIndex);
    return getIsGaming() && player && player->getDirection() == OwnDirection;
}

void GameService::nextPlayer()
{
    if (!isRunning())
        return;
    m_gameLayer->cancel("delayNextPlayer");
    m_gameLayer->turnEnd();
    const int next = rules::nextPlayer(position(), m_curPlayerIndex);
    if (!next)
        return;
    m_curPlayerIndex = next;
    enableThrow();
    m_gameLayer->phoneVibration();
    if (isMyTurn())
        ++m_roundCount;
    setDiceColor();
}

void GameService::delayNextPlayer()
{
    m_turn = Turn::NextPlayer;
    m_gameLayer->once("delayNextPlayer", pauseBetweenPlayers, [this] { nextPlayer(); });
}

void GameService::enableThrow()
{
    m_turn = Turn::Throw;
    m_movePlayerIndex = m_curPlayerIndex;
    m_movablePawns.clear();
    post(isComputer(m_curPlayerIndex) ? "ai_throw" : "throw_enable", m_curPlayerIndex);
}

int GameService::throwPoint(int point)
{
    if (!isRunning() || m_turn != Turn::Throw)
        return 0;
    if (point == 0)
        point = getRealRandomPoint();
    if (!isOnline()) // there it counts when the server has told everyone
        takePoint(point);
    return point;
}

void GameService::setCurPoint(int point)
{
    if (point < 1 || point > 6)
        logFault("The server reports a throw that no dice shows");
    else if (isOnline())
        takePoint(point);
}

void GameService::takePoint(int point)
{
    m_turn = Turn::Choice;
    m_curPoint = point;
    ++m_pointCounts[std::size_t(point - 1)];
}

// A seat with no pawn outside gets the face that brings one out more often after every miss.
int GameService::getRealRandomPoint() const
{
    PlayerData* player = getPlayerData(m_curPlayerIndex);
    return player && player->isAllCellInBase() ? player->getRandomPoint(isLudo() ? 6 : 1)
                                               : random::number(1, 6);
}

void GameService::setDiceColor()
{
    DiceCell* dice = nullptr;
    if (isLudo() && getGameMode() == AgainstComputer && m_playerCount == 2)
        dice = m_gameLayer->getPublicDice();
    if (isLocalLudo() && m_playerCount > 4)
        dice = m_flyGameCell->getPublicDice();
    const PlayerData* player = getPlayerData(m_curPlayerIndex);
    if (dice)
        dice->setDiceColor(player ? player->getColorIndex() : 0);
}

// The dice lies: which pawns may move? True when there is one.
bool GameService::judgeThrow()
{
    rules::Position position = this->position();
    const bool isDebug = GMConfigData::getIntForKey("isDebug") != 0;
    if (isDebug)
        position.player(rules::moverOf(position, m_curPlayerIndex)).sixesInARow = 0;
    m_verdict = rules::judge(position, m_curPlayerIndex, m_curPoint);
    m_verdict.isForced = m_verdict.isForced || (isDebug && !m_verdict.pawns.empty());
    m_movePlayerIndex = m_verdict.player;
    m_movablePawns.clear();
    for (int pawn : m_verdict.pawns)
        m_movablePawns.push_back(pawnOf({m_verdict.player, pawn}));
    return !m_movablePawns.empty();
}

// From here on the throw counts, whatever came of it.
void GameService::closeThrow()
{
    if (PlayerData* player = getPlayerData(m_verdict.player))
        player->setSixPointNum(m_verdict.sixesInARow);
}

void GameService::moveWithPoint()
{
    if (!isRunning() || m_turn != Turn::Choice)
        return;
    m_gameLayer->throwEnd();
    if (!judgeThrow()) {
        closeThrow();
        if (!isOnline())
            delayNextPlayer();
        return;
    }
    m_canSelectCell = true;
    if (m_verdict.isForced)
        return selectChessman(m_movablePawns.front());
    markMovablePawns();
    if (isComputer(m_movePlayerIndex))
        m_gameLayer->once("aiMove", timeToThink, [this] { aiMove(); });
}

void GameService::markMovablePawns()
{
    const bool isLocked = isComputer(m_movePlayerIndex);
    for (ChessmanSprite* pawn : m_movablePawns) {
        pawn->playAnimationByType(Movable, isLocked);
        pawn->setScale(pawn->getOriginScale());
    }
    auto* helper = GameHelper::getInstance();
    if (getPlayerData(m_movePlayerIndex) == getMyPlayerData() && getGameMode() != PassAndPlay)
        helper->addRunTips(m_movablePawns, m_curPoint);
    helper->resetTouchRange(getPlayerData(m_movePlayerIndex), m_movablePawns);
}

void GameService::aiMove()
{
    if (!isRunning() || m_movablePawns.empty())
        return;
    const bool isSmart = UserDao::getInstance()->getLevel() >= smartFromLevel;
    const int pawn = rules::choosePawn(position(), m_verdict, m_curPoint, isSmart);
    selectChessman(pawnOf({m_verdict.player, pawn}));
}

void GameService::selectChessman(ChessmanSprite* pawn)
{
    if (!isRunning() || !pawn || !m_canSelectCell
        || std::ranges::find(m_movablePawns, pawn) == m_movablePawns.end())
        return;
    m_canSelectCell = false;
    for (ChessmanSprite* movable : m_movablePawns)
        movable->setCanSelect(false);
    if (!isOnline())
        movePawn(pawn);
    else if (!m_gameLayer->getIsAutoGame())
        UserDao::getInstance()->netMove(pawn->getCellNum()); // the server lets everyone move it
}
