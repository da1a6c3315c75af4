#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

#include <vector>

// A snake or ladder of a map, with the way along its body.
class SnakeAndLadderCell : public LayoutCell {
    SCREEN(SnakeAndLadderCell)

public:
    // From head to tail, where a pawn stands on the way, in the map's space; empty for a ladder.
    std::vector<Vec2> getPointList() const;

private:
    void bind(LayoutBinder&) override;

    Node* m_points = nullptr;
};
