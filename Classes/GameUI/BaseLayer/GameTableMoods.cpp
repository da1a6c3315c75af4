#include "GameUI/BaseLayer/GameTable.h"

#include "GameUI/BaseLayer/EffectSprite.h"
#include "GameUI/BaseLayer/GridCell.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/SnakeLayer/SnakeGameCell.h"
#include "Service/Game/GameService.h"

static GameService& game() { return *GameService::getInstance(); }

// The board drops in, and they hop into their bases.
void GameTable::welcomePawns()
{
    for (const auto& [number, player] : game().getPlayerDataList())
        for (int i = 0; i < player->getPlayerCellNum(); ++i)
            if (ChessmanSprite* pawn = player->getPlayerCell(i); !pawn->getGridCell())
                pawn->playAnimationByType(Arriving);
}

// They see the pawn coming.
void GameTable::awaitBlow()
{
    for (const rules::PawnId id : m_move.allBeaten())
        if (ChessmanSprite* victim = pawnOf(id); victim && victim->getCurIndex() > 0)
            victim->playAnimationByType(Capturable);
}

static EffectSprite* flashAt(const ChessmanSprite& pawn)
{
    const Vec2 middle{ChessmanSprite::size.width / 2, ChessmanSprite::size.height / 2};
    constexpr float nearest = 62; // the screen's edge would cut it
    const Transform toStage = pawn.parent()->stageTransform();
    Vec2 place = toStage.apply(pawn.position() + middle);
    place.x = std::clamp(place.x, nearest, Stage::get().designSize().width - nearest);
    auto* flash = EffectSprite::playOnce(CaptureEffect, pawn.parent(), toStage.inverse().apply(place));
    if (flash)
        flash->setZ(ChessmanSprite::belowAll);
    return flash;
}

void GameTable::showBlow(const ChessmanSprite& victim) { flashAt(victim); }

// The run is too fast for the eye; the squares tell of it. Side by side on top, they are drawn in one.
void GameTable::lightWay(GridCell& square, const PlayerData& runner)
{
    if (!m_ludoBoard)
        return;
    if (auto* light = EffectSprite::playOnce(
            FootprintEffect, m_ludoBoard, square.parent()->position(), runner.getColorIndex())) {
        light->setZ(ChessmanSprite::belowAll);
        light->setRotation(square.rotation());
        light->setScale(square.size().width / 48);
    }
}

void GameTable::biteWalker()
{
    m_walker->playAnimationByType(Fleeing);
    m_snakeMap->bite(m_move.ride);
    if (auto* flash = flashAt(*m_walker))
        flash->setScale(0.8f);
}

ChessmanStatus GameTable::moodAfterMove() const
{
    if (m_move.ride)
        return m_move.ride < m_move.walk.back() ? Dizzy : Cheering;
    return m_move.isHome || !m_move.allBeaten().empty() ? Cheering : Idle;
}

// Rockets climb with the last hop and burst while the board is still bright, over the other bases, where the
// winner's colour shows.
void GameTable::celebrate(const PlayerData& winner)
{
    constexpr int aboveAll = 20000;
    if (!m_ludoBoard)
        return;
    for (int seat = 1; seat <= game().position().board.seats(); ++seat)
        if (seat != winner.getDirection())
            if (auto* rocket = EffectSprite::playOnce(FireworksEffect, m_ludoBoard,
                    m_ludoBoard->getBase(seat)->position(), winner.getColorIndex() + 1))
                rocket->setZ(aboveAll);
}
