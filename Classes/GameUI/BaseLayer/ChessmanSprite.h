#pragma once

#include "GameUI/BaseLayer/OwnerSpriteBase.h"
#include "controls/Button.h"

#include <functional>

class GridCell;

// How a pawn looks and whether it can be touched.
enum ChessmanStatus { Movable = 1, Moving = 2, Idle = 3, Capturable = 4 };

// A pawn on the board, and what the rules know of it.
class ChessmanSprite : public OwnerSpriteBase {
public:
    using OnSelect = std::function<void(ChessmanSprite*)>;

    static constexpr Size size{62, 80};
    static constexpr Vec2 foot{31, 80.f / 3}; // what stands in the middle of a square

    // From the pool; empty when its skeleton is missing.
    static RefPtr<ChessmanSprite> create(int skin);
    void setData(int localOrder, int cellNum, int playerNum, int colorIndex, OnSelect onSelect);

    // keepLocked: it shows the movable look but does not take touches.
    void playAnimationByType(ChessmanStatus status, bool keepLocked = false);
    void setCanSelect(bool canSelect);
    void setCollisionBox(Size extra); // how much larger than the pawn its touch area is
    void setOriginPoint(Vec2 spot); // its place on the base, and puts it there
    Vec2 getOriginPoint() const { return m_originPoint; }
    void back(); // captured: off its square, on the way to the base

    // --- What the rules read and write
    int getCurIndex() const { return m_curIndex; } // 0 base, k the k-th square of its route
    void setCurIndex(int index) { m_curIndex = index; }
    int getTargetIndex() const { return m_targetIndex; } // where its move ends
    void setTargetIndex(int index) { m_targetIndex = index; }
    bool getIsActive() const { return m_isActive; } // out of its base and not home
    void setIsActive(bool active) { m_isActive = active; }
    bool getIsOver() const { return m_isOver; } // home
    void setIsOver(bool over) { m_isOver = over; }
    int getPlayerNum() const { return m_playerNum; }
    int getPLocalOrder() const { return m_localOrder; } // the seat of its owner on this device's board
    int getCellNum() const { return m_cellNum; } // 1 to 4 within its player
    int getPawnColorIndex() const { return m_colorIndex; }
    int getTeamIdx() const { return m_teamIdx; } // 0 outside team play
    void setTeamIdx(int team) { m_teamIdx = team; }
    float getOriginScale() const { return m_originScale; }
    void setOriginScale(float scale) { m_originScale = scale; }
    GridCell* getGridCell() const;
    void setGridCell(GridCell* square);

    void resetState() override;
    void toDestroy() override;

private:
    template <class T, class... Args> friend RefPtr<T> engine::createObject(Args&&... args);
    bool init(const std::string& className, int skin);

    WeakPtr<Node> m_gridCell;
    RefPtr<Button> m_selectButton;
    OnSelect m_onSelect;
    Vec2 m_originPoint;
    float m_originScale = 0.9f;
    int m_curIndex = 0;
    int m_targetIndex = 0;
    int m_playerNum = 0;
    int m_localOrder = 0;
    int m_cellNum = 0;
    int m_colorIndex = 0;
    int m_teamIdx = 0;
    bool m_isActive = false;
    bool m_isOver = false;
};
