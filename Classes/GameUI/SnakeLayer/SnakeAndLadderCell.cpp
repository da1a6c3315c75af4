/*
 * Turns the numbered points of a piece into places for a pawn, in its parent's space.
 */
#include "GameUI/SnakeLayer/SnakeAndLadderCell.h"

#include "GameUI/BaseLayer/ChessmanSprite.h"

void SnakeAndLadderCell::bind(LayoutBinder& layout) { layout.member("actionPointNode", m_points); }

std::vector<Vec2> SnakeAndLadderCell::getPointList() const
{
    std::vector<Vec2> points;
    // Points count from 1, and the first missing number ends the way.
    for (int number = 1; const Node* point = m_points ? m_points->child(number) : nullptr; ++number)
        points.push_back(transform().apply(point->position()) - ChessmanSprite::foot);
    return points;
}
