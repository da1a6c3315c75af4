#pragma once

#include "LibZelkor/Engine.h"
#include "stage/Node.h"

class GridCell;

// Whose pawn it is, and where it stands. The board's sprites know how to get to their squares.
class PawnState {
public:
    explicit PawnState(float originScale)
        : m_originScale(originScale)
    {
    }

    int getCurIndex() const { return m_curIndex; } // 0 base, k the k-th square of its route
    void setCurIndex(int index) { m_curIndex = index; }
    bool getIsOver() const { return m_isOver; } // home
    void setIsOver(bool over) { m_isOver = over; }
    int getPlayerNum() const { return m_playerNum; }
    int getPLocalOrder() const { return m_localOrder; } // the seat of its owner on this device's board
    int getCellNum() const { return m_cellNum; } // 1 to 4 within its player
    float getOriginScale() const { return m_originScale; }
    void setOriginScale(float scale) { m_originScale = scale; }
    GridCell* getGridCell() const; // these two are defined beside the square
    void setGridCell(GridCell* square);

protected:
    void setOwner(int localOrder, int cellNum, int playerNum)
    {
        m_localOrder = localOrder;
        m_cellNum = cellNum;
        m_playerNum = playerNum;
    }

private:
    WeakPtr<Node> m_gridCell;
    float m_originScale;
    int m_curIndex = 0;
    int m_playerNum = 0;
    int m_localOrder = 0;
    int m_cellNum = 0;
    bool m_isOver = false;
};
