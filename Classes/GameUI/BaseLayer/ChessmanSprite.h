#pragma once

#include "Data/PawnState.h"
#include "GameUI/BaseLayer/OwnerSpriteBase.h"
#include "controls/Button.h"

#include <functional>

// How a pawn looks and whether it can be touched. Dizzy, cheering and arriving ones soon stand idle.
enum ChessmanStatus {
    Movable = 1,
    Moving = 2,
    Idle = 3,
    Capturable = 4,
    IdleInPile = 5,
    Fleeing = 6,
    Dizzy = 7,
    Cheering = 8,
    IdleAtHome = 9,
    Arriving = 12, // up to 15: one pawn of a base after the other
    Charging = 16 // moving, to a capture
};

// A pawn as players see it. The rules know its place, PawnState only where it is drawn.
class ChessmanSprite : public OwnerSpriteBase, public PawnState {
public:
    ChessmanSprite()
        : PawnState(restingScale)
    {
    }
    using OnSelect = std::function<void(ChessmanSprite*)>;

    static constexpr Size size{62, 80};
    static constexpr Vec2 foot{31, 80.f / 3}; // what stands in the middle of a square
    static constexpr int belowAll = 6998; // z of lights under the pawns

    // From the pool; empty when its skeleton is missing.
    static RefPtr<ChessmanSprite> create(int skin);
    void setData(int localOrder, int cellNum, int playerNum, int colorIndex, OnSelect onSelect);

    // keepLocked: it shows the movable look but does not take touches.
    void playAnimationByType(ChessmanStatus status, bool keepLocked = false);
    void setCanSelect(bool canSelect);
    // How it looks when idle: alone, in a pile or at home. There it is shown at `scale` in any pile.
    void setStance(ChessmanStatus idle, float scale = 0);
    void setCollisionBox(Size extra); // how much larger than the pawn its touch area is
    void setOriginPoint(Vec2 spot); // its place on the base, and puts it there
    Vec2 getOriginPoint() const { return m_originPoint; }

    void resetState() override;
    void toDestroy() override;

private:
    template <class T, class... Args> friend RefPtr<T> engine::createObject(Args&&... args);
    bool init(const std::string& className, int skin);

    static constexpr float restingScale = 0.9f;

    int look() const; // the figure's animation

    RefPtr<Button> m_selectButton;
    OnSelect m_onSelect;
    Vec2 m_originPoint;
    int m_colorIndex = 0;
    ChessmanStatus m_status = Idle;
    ChessmanStatus m_stance = Idle;
};
