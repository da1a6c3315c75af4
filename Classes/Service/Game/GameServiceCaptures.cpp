/*
 * Sends captured pawns back to their base. beatBack books the gain for each victim and hands it to
 * walkBack, which clears the pawn's square at once and then runs the way back as an animation. The
 * last step of that animation calls putOnBase and may pass the turn on. m_returning holds the
 * pawns until putOnBase takes them out.
 */
#include "Service/Game/GameService.h"

#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/BaseLayer/GameLayer.h"
#include "GameUI/BaseLayer/GridCell.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "Service/Game/SoundService.h"

static constexpr int pointsForCapture = 2;

// Those who are on their way back already are left alone.
void GameService::beatBack(const std::vector<rules::PawnId>& victims)
{
    PlayerData* player = getPlayerData(m_move.pawn.player);
    for (const rules::PawnId id : victims) {
        ChessmanSprite* victim = pawnOf(id);
        if (!victim || victim->getCurIndex() == 0)
            continue;
        if (isLocalLudo())
            addLocalScore(player->getPlayerNum(), pointsForCapture);
        if (isQuick() && !player->getIsBeatPlayer())
            m_flyGameCell->canEntry(player->getDirection(), player->getName(), player->getColorIndex());
        // Set after the test above, so canEntry runs for a player's first capture only, even when
        // one move beats two pawns.
        player->setIsBeatPlayer(true);
        if (victim->getPLocalOrder() == OwnDirection)
            ++m_beatCount;
        SoundService::getInstance()->playEffect("yx_Kick");
        walkBack(victim);
    }
}

// Back along the way that it had come, quickly, and into its base.
void GameService::walkBack(ChessmanSprite* pawn)
{
    std::vector<Action> way;
    const auto addSquare = [&](rules::Step step) {
        if (const GridCell* square = getPlayerGridCell(pawn->getPlayerNum(), step - 1))
            way.push_back(action::moveTo(0.015f, square->getGridPosition()));
    };
    const rules::Step from = pawn->getCurIndex();
    // A pawn on step 5 passes 4, 3, 2 and 1; from the detour it starts at the last ring step.
    for (rules::Step step = from == m_board.detour() ? m_board.lastOnRing() : from - 1; step > 0; --step)
        addSquare(step);
    way.push_back(action::moveTo(0.15f, pawn->getOriginPoint()));
    way.push_back(action::call([this, pawn] {
        putOnBase(pawn);
        if (m_turn == Turn::Walk && !m_movingPawn)
            passOn();
    }));

    if (GridCell* square = pawn->getGridCell())
        square->removePlayerCell(pawn);
    pawn->setGridCell(nullptr);
    // With the index at 0 before the animation starts, beatBack skips this pawn if it is named
    // again.
    pawn->setCurIndex(0);
    pawn->setZ(10000);
    pawn->stopAllActions();
    m_returning.emplace_back(pawn);
    pawn->run(action::sequence(std::move(way)));
}

void GameService::putOnBase(ChessmanSprite* pawn)
{
    // Holds a reference, as the erase below may drop another one while the pawn is still in use.
    const RefPtr<ChessmanSprite> keep = pawn;
    std::erase(m_returning, keep);
    const PlayerData* player = getPlayerData(pawn->getPlayerNum());
    pawn->setScale(pawn->getOriginScale());
    pawn->setPosition(pawn->getOriginPoint());
    // Under the cover of a seat that has finished.
    pawn->setZ(player && player->getIsOver() ? 6989 : int(7000 - pawn->position().y));
}
