/*
 * Puts pawns on squares and bases, and sends captured ones home. A pawn's step, its square and the
 * square's own list must agree, so changes go through liftOff() and putOnSquare(). place() sets up
 * a whole position at once and drops a move in progress, while beatBack() and walkBack() work
 * beside the walking pawn. Each runner stays in m_returning until it reaches its base, and rest()
 * lets the game go on when neither runner nor walker is left.
 */
#include "GameUI/BaseLayer/GameTable.h"

#include "GameUI/BaseLayer/GridCell.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/GameService.h"
#include "Service/Game/SoundService.h"

static GameService& game() { return *GameService::getInstance(); }

ChessmanSprite* GameTable::pawnOf(rules::PawnId id)
{
    return game().getPlayerData(id.player)->getPlayerCell(id.pawn);
}

// Online, all pawns are locked until it is the user's turn; offline, only the computer's are.
bool GameTable::isLocked(int player)
{
    return game().isComputer(player) || (game().isOnline() && !game().isMyTurn());
}

void GameTable::place(const rules::Position& position)
{
    // Neither callback of an interrupted move is called: the new position replaces whatever they
    // waited for.
    m_landed = m_still = {};
    m_walker.reset();
    m_returning.clear();
    m_movable.clear();
    GameHelper::getInstance()->removeRunTips();
    for (const auto& [number, player] : game().getPlayerDataList())
        for (int i = 0; i < player->getPlayerCellNum(); ++i) {
            ChessmanSprite* pawn = player->getPlayerCell(i);
            liftOff(pawn);
            // Otherwise a walk still running would pull the pawn off its new place, and end in
            // land() without a walker.
            pawn->stopAllActions();
            pawn->playAnimationByType(Idle, true);
            putOnSquare(pawn, position.step({number, i}));
        }
    for (const auto& [number, player] : game().getPlayerDataList())
        if (m_ludoBoard && position.isQuick && player->getIsActivity())
            m_ludoBoard->initEntryUI(player->getDirection(), player->getIsBeatPlayer());
}

void GameTable::liftOff(ChessmanSprite* pawn)
{
    if (GridCell* square = pawn->getGridCell())
        square->removePlayerCell(pawn);
    pawn->setGridCell(nullptr);
    pawn->setScale(pawn->getOriginScale());
}

// Step 0 is the base: it asks for index -1, finds no square and ends in putOnBase().
void GameTable::putOnSquare(ChessmanSprite* pawn, rules::Step step)
{
    pawn->setCurIndex(step);
    pawn->setIsOver(step == game().position().board.home());
    if (m_ludoBoard)
        m_ludoBoard->markHome(pawn->getPLocalOrder(), pawn->getCellNum(), pawn->getIsOver());
    GridCell* square = game().getPlayerGridCell(pawn->getPlayerNum(), step - 1);
    if (!square)
        return putOnBase(pawn);
    pawn->setGridCell(square);
    // Before the pawn joins the square, since resetPosition() takes the drawing depth from its
    // current y.
    pawn->setPosition(square->getGridPosition());
    square->addPlayerCell(pawn);
}

void GameTable::putOnBase(ChessmanSprite* pawn)
{
    const PlayerData* player = game().getPlayerData(pawn->getPlayerNum());
    pawn->setScale(pawn->getOriginScale());
    pawn->setPosition(pawn->getOriginPoint());
    // Under the cover of a seat that has finished.
    pawn->setZ(player && player->getIsOver() ? 6989 : int(7000 - pawn->position().y));
}

// --- Captured pawns. Those who are on their way back already are left alone.

void GameTable::beatBack(const std::vector<rules::PawnId>& victims)
{
    if (victims.empty())
        return;
    const PlayerData* player = game().getPlayerData(m_move.pawn.player);
    // Cleared at the first capture, so the home column opens once a move however many groups of
    // victims follow.
    if (std::exchange(m_move.opensHome, false) && m_ludoBoard)
        m_ludoBoard->canEntry(player->getDirection(), player->getName(), player->getColorIndex());
    for (const rules::PawnId id : victims)
        if (ChessmanSprite* victim = pawnOf(id); victim && victim->getCurIndex() > 0) {
            SoundService::getInstance()->playEffect("yx_Kick");
            showBlow(*victim);
            walkBack(victim);
        }
}

// Back along the way that it had come, quickly, and into its base.
void GameTable::walkBack(ChessmanSprite* pawn, ChessmanStatus mood)
{
    const rules::Board& board = game().position().board;
    std::vector<Action> way;
    const rules::Step from = pawn->getCurIndex();
    // From step 20 it runs over 19 down to 1, 0.015 s each, then 0.15 s into the base. The detour
    // is left straight for the last step on the ring, not for the number below it.
    for (rules::Step step = from == board.detour() ? board.lastOnRing() : from - 1; step > 0; --step)
        if (GridCell* square = game().getPlayerGridCell(pawn->getPlayerNum(), step - 1)) {
            way.push_back(action::moveTo(0.015f, square->getGridPosition()));
            way.push_back(action::call([this, square, runner = pawn->getPlayerNum()] {
                lightWay(*square, *game().getPlayerData(runner));
            }));
        }
    way.push_back(action::moveTo(0.15f, pawn->getOriginPoint()));
    way.push_back(action::call([this, pawn, mood] {
        // Leaving m_returning may drop the last reference to the pawn.
        const RefPtr<ChessmanSprite> keep = pawn;
        putOnBase(pawn);
        if (mood == Fleeing)
            pawn->playAnimationByType(Dizzy);
        std::erase(m_returning, keep);
        rest();
    }));

    liftOff(pawn);
    // Index 0 from the start of the run, not its end: this is how beatBack() knows a pawn already
    // captured. The way above had to be built before it.
    pawn->setCurIndex(0);
    pawn->setZ(10000);
    pawn->stopAllActions();
    pawn->playAnimationByType(mood);
    m_returning.emplace_back(pawn);
    pawn->run(action::sequence(std::move(way)));
}

// Every pawn stands still: the game goes on.
void GameTable::rest()
{
    // Called by the landing and by each runner that arrives; whichever comes last passes, and
    // m_still is emptied so that it runs once.
    if (m_walker || !m_returning.empty())
        return;
    if (const Then still = std::exchange(m_still, nullptr))
        still();
}
