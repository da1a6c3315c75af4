#pragma once

#include "Data/PawnState.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <functional>

class PlayerCell;

// A pawn without a skeleton: a plain node that shows itself by a cell. Nothing opens it: ChessmanSprite is
// the pawn of the game.
class PlayerBase : public Node, public PawnState {
public:
    PlayerBase()
        : PawnState(1)
    {
    }
    void initWithData(int localOrder, int cellNum, PlayerCell* cell, int playerNum);
    PlayerCell* getPlayerCell() const { return m_playerCell; }
    Vec2 getOriginPoint() const { return m_originPoint; } // where it rests in its base
    void setOriginPoint(Vec2 point) { m_originPoint = point; }
    void back(bool toNextPlayer); // off the board; whoever calls it puts the node to its origin
    bool getIsToNextPlayer() const { return m_isToNextPlayer; } // after the last way back

private:
    RefPtr<PlayerCell> m_playerCell;
    Vec2 m_originPoint;
    bool m_isToNextPlayer = false;
};

enum class EM_PLAYER_CELL_TIMELINE { Normal = 0, Movable = 1, Moving = 2, Hitable = 3 };

// The picture of such a pawn, with a button to choose it.
class PlayerCell : public LayoutCell {
    SCREEN(PlayerCell)

public:
    using OnSelect = std::function<void(PlayerBase*)>;

    void initWithData(int colorIndex, OnSelect onSelect);
    void playTimeLine(EM_PLAYER_CELL_TIMELINE state, bool keepDisabled);

private:
    void bind(LayoutBinder&) override;
    void onSelect();
    void setPawnIconSprite();

    Button* m_selectButton = nullptr;
    Sprite* m_icon = nullptr;
    Sprite* m_lightIcon = nullptr;
    OnSelect m_onSelect;
    int m_colorIndex = 0;
};
