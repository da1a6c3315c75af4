/*
 * Keeps the list of pawns on a square and picks the pictures for it. Pawns are grouped by local
 * seat order and held weakly, so the list does not keep them alive. Adding or removing one lays
 * out the whole square again through resetPosition(). The pawn's own pointer to its square is not
 * touched here; the caller sets it along with the list.
 */
#include "GameUI/BaseLayer/GridCell.h"

#include "GameUI/BaseLayer/EffectSprite.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameService.h"
#include "draw/Sprite.h"

#include <algorithm>
#include <array>

static constexpr int jumpMark = 100; // a mark on the holder with this tag and the square where the jump ends

void GridCell::bind(LayoutBinder& layout)
{
    layout.allowGaps(); // a square has one of the two
    layout.member("gridSprite", m_gridSprite);
    layout.member("centralGridSprite", m_centralGridSprite);
}

// The cast relies on m_gridCell holding nothing but squares, as setGridCell() ensures.
GridCell* PawnState::getGridCell() const { return static_cast<GridCell*>(m_gridCell.get()); }

void PawnState::setGridCell(GridCell* square) { m_gridCell = square; }

void GridCell::addPlayerCell(ChessmanSprite* pawn)
{
    auto& own = m_pawns[pawn->getPLocalOrder()];
    // A pawn added twice is listed once, but the square is laid out again all the same.
    if (std::ranges::find(own, pawn, &WeakPtr<ChessmanSprite>::get) == own.end())
        own.emplace_back(pawn);
    resetPosition();
}

void GridCell::removePlayerCell(ChessmanSprite* pawn)
{
    // Looked up under the pawn's present seat order, which must be the one it was added with.
    std::erase_if(m_pawns[pawn->getPLocalOrder()], [pawn](const auto& other) { return other.get() == pawn; });
    pawn->setStance(Idle);
    resetPosition();
}

void GridCell::removeAllCell() { m_pawns.clear(); }

int GridCell::getChessmanCount() const { return int(pawns().size()); }

// Pawns that no longer exist are skipped, so they take up no room in the layout or the count.
std::vector<ChessmanSprite*> GridCell::pawns() const
{
    std::vector<ChessmanSprite*> all;
    for (const auto& [seat, own] : m_pawns)
        for (const auto& pawn : own)
            if (pawn)
                all.push_back(pawn.get());
    return all;
}

int GridCell::getJumpTarget() const
{
    // A sibling with tag 137 means a jump to square 37; tags from 101 to 199 count.
    for (const auto& mark : parent()->children())
        if (mark != this && mark->tag() > jumpMark && mark->tag() < 2 * jumpMark)
            return mark->tag() - jumpMark;
    return 0;
}

Vec2 GridCell::getGridPosition() const { return parent()->position() - ChessmanSprite::foot; }

void GridCell::setGridColor(int colorIndex)
{
    const int seats = GameService::getInstance()->getMaxPlayerCount();
    if (m_gridSprite)
        m_gridSprite->setFrame(StringUtil::getGString(
            seats == 4 ? "Board_Ludo_Grid_%d.png" : "Board_Ludo_5p6p_Grid_%d.png", colorIndex));
    else if (m_centralGridSprite)
        m_centralGridSprite->setFrame(seats == 4
                ? StringUtil::getGString("Board_Ludo_CentralGrid_%d.png", colorIndex)
                : StringUtil::getGString("Board_Ludo_%dp_CentralGrid_%d.png", seats, colorIndex));
}

void GridCell::setGridSprte(int background)
{
    // Tag 2 with background 3 gives LadderSnake_Grid_Dark_3_1.png; a tag outside 1 to 3 leaves the
    // picture alone.
    static constexpr std::array looks{"light", "Dark", "Dark_Marked"}; // by the picture's tag, from 1
    if (m_gridSprite && m_gridSprite->tag() >= 1 && m_gridSprite->tag() <= int(looks.size()))
        m_gridSprite->setFrame(StringUtil::getGString(
            "LadderSnake_Grid_%s_%d_1.png", looks[std::size_t(m_gridSprite->tag() - 1)], background));
}

void GridCell::playBgJumpArmature(int colorIndex)
{
    EffectSprite::playOnce(FootprintEffect, this, {size().width / 2, size().height / 2}, colorIndex);
}
