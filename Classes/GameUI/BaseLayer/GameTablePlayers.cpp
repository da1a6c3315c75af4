/*
 * Shows whose turn it is, what was thrown, which pawns may move, and who leaves or has finished.
 * choose() fills m_movable, which stays valid until move() or place() empties it; removePlayer()
 * takes out the pawns of a player who goes.
 */
#include "GameUI/BaseLayer/GameTable.h"

#include "GameUI/BaseLayer/GridCell.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/GameService.h"

static GameService& game() { return *GameService::getInstance(); }

void GameTable::startTurn()
{
    m_layer->phoneVibration();
    game().setDiceColor();
}

void GameTable::showThrow(int player, int point)
{
    m_layer->diceRun(game().getPlayerData(player)->getDirection(), point, true);
}

void GameTable::choose(const rules::Verdict& verdict, int point)
{
    m_movable.clear();
    for (int pawn : verdict.pawns)
        m_movable.push_back(pawnOf({verdict.player, pawn}));
    for (ChessmanSprite* pawn : m_movable) {
        pawn->playAnimationByType(Movable, isLocked(verdict.player));
        // Squares shrink pawns that share them; a pawn to choose from is shown at full size until
        // move() lays out its square again.
        pawn->setScale(pawn->getOriginScale());
    }
    PlayerData* player = game().getPlayerData(verdict.player);
    auto* helper = GameHelper::getInstance();
    if (player == game().getMyPlayerData() && game().getGameMode() != PassAndPlay)
        helper->addRunTips(m_movable, point);
    helper->resetTouchRange(player, m_movable);
}

void GameTable::removePlayer(int number)
{
    PlayerData* player = game().getPlayerData(number);
    // Before the pawns go: the list holds plain pointers, which move() would still use.
    std::erase_if(m_movable, [number](const auto* pawn) { return pawn->getPlayerNum() == number; });
    removePawns(*player);
    m_layer->kickPlayer(number);
}

void GameTable::showPlace(const PlayerData& player, int place)
{
    // The first place shown for a seat stands; later calls for it do nothing.
    if (m_ludoBoard && m_placed.insert(player.getDirection()).second)
        m_ludoBoard->showFistWinSign(player.getDirection(), place);
}

void GameTable::showWaysOut()
{
    if (game().getGameMode() == PassAndPlay)
        m_layer->checkKickButton();
    if (game().getIsWin() && game().getCurPlayerCount() >= 4)
        m_layer->showBackButton(true);
}
