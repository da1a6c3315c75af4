#pragma once

#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <map>
#include <vector>

class EffectSprite;

// A square of a board: which pawns stand on it, who can be captured there, and how they are stacked.
class GridCell : public LayoutCell {
public:
    static RefPtr<GridCell> createInstance();

    // --- Pawns
    void addPlayerCell(ChessmanSprite* pawn);
    void removePlayerCell(ChessmanSprite* pawn);
    void removeAllCell(); // the pawns keep their places on the screen
    void resetPosition(); // lays out all pawns on the square

    int getChessmanCount() const;
    std::vector<ChessmanSprite*> pawns() const; // by seat, then by arrival
    ChessmanSprite* getBeatenChessman() const; // the one pawn standing alone on a square that is not safe
    std::vector<ChessmanSprite*> getBeatenChessman(ChessmanSprite* arriving) const; // team play
    ChessmanSprite* isEnemyChess(
        int playerNum) const; // a pawn of another player that stands alone in its list
    bool haveSelfChess(int playerNum) const;

    // --- The square itself
    int getIdx() const { return m_idx; }
    void setIdx(int number) { m_idx = number; }
    bool getIsProtect() const { return m_isProtect; }
    void setIsProtect(bool protect) { m_isProtect = protect; }
    int getFlyPlayerNum() const { return m_flyPlayerNum; } // the seat that flies from here, 0 for none
    void setFlyPlayerNum(int seat) { m_flyPlayerNum = seat; }
    int getJumpTarget() const; // where a snake or ladder leads, 0 for none
    Vec2 getGridPosition() const; // where pawns stand, in the board's space

    void setGridColor(int colorIndex); // Ludo: start square and home column
    void setGridSprte(int background); // Snakes & Ladders
    void playBgJumpArmature(int colorIndex);

private:
    void bind(LayoutBinder&) override;

    Sprite* m_gridSprite = nullptr;
    Sprite* m_centralGridSprite = nullptr;
    RefPtr<EffectSprite> m_footprint;
    std::map<int, std::vector<WeakPtr<ChessmanSprite>>> m_pawns; // by seat, in order of arrival
    int m_idx = 0;
    int m_flyPlayerNum = 0;
    bool m_isProtect = false;
};
