/*
 * Keeps a pawn's square and its owner's numbers; the cast back to GridCell fits because
 * setGridCell accepts nothing else.
 */
#include "GameUI/BaseLayer/PawnState.h"

#include "GameUI/BaseLayer/GridCell.h"

GridCell* PawnState::getGridCell() const { return static_cast<GridCell*>(m_gridCell.get()); }

void PawnState::setGridCell(GridCell* square) { m_gridCell = square; }

void PawnState::setOwner(int localOrder, int cellNum, int playerNum)
{
    m_localOrder = localOrder;
    m_cellNum = cellNum;
    m_playerNum = playerNum;
}
