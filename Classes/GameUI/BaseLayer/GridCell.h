#pragma once

#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <map>
#include <vector>

// A square of a board: which pawns stand on it, and how they share it.
class GridCell : public LayoutCell {
    SCREEN(GridCell)

public:
    // --- Pawns
    void addPlayerCell(ChessmanSprite* pawn);
    void removePlayerCell(ChessmanSprite* pawn);
    void removeAllCell(); // the pawns keep their places on the screen
    void resetPosition(); // lays out all pawns on the square

    int getChessmanCount() const;
    std::vector<ChessmanSprite*> pawns() const; // by seat, then by arrival

    // --- The square itself
    int getIdx() const { return m_idx; }
    void setIdx(int number) { m_idx = number; }
    bool getIsProtect() const { return m_isProtect; } // nobody is captured here
    void setIsProtect(bool protect) { m_isProtect = protect; }
    int getJumpTarget() const; // where a snake or ladder leads, 0 for none
    Vec2 getGridPosition() const; // where pawns stand, in the board's space

    void setGridColor(int colorIndex); // Ludo: start square and home column
    void setGridSprte(int background); // Snakes & Ladders
    void playBgJumpArmature(int colorIndex);

private:
    void bind(LayoutBinder&) override;

    Sprite* m_gridSprite = nullptr;
    Sprite* m_centralGridSprite = nullptr;
    std::map<int, std::vector<WeakPtr<ChessmanSprite>>> m_pawns; // by seat, in order of arrival
    int m_idx = 0;
    bool m_isProtect = false;
};
