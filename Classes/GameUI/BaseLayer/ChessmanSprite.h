#pragma once

#include "GameUI/BaseLayer/GridCell.h"

// A pawn on the board.
class ChessmanSprite : public Node {
public:
    int getPlayerNum() const { return m_playerNum; }
    int getCellNum() const { return m_cellNum; }
    int getCurIndex() const { return m_curIndex; }
    void setCurIndex(int index) { m_curIndex = index; }
    int getIsOver() const { return m_isOver; }
    void setIsOver(int isOver) { m_isOver = isOver; }
    int getIsActive() const { return m_isActive; }
    void setIsActive(int isActive) { m_isActive = isActive; }
    GridCell* getGridCell() const { return m_gridCell.get(); }

private:
    int m_playerNum = 0;
    int m_cellNum = 0; // within its seat
    int m_curIndex = 0; // square on its seat's path, 0 in its base
    int m_isOver = 0; // 1 at home
    int m_isActive = 0;
    RefPtr<GridCell> m_gridCell;
};
