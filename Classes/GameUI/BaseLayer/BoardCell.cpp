/*
 * Finds a board's squares by number and remembers each search, even one without a result, so a
 * holder added later stays unfound.
 */
#include "GameUI/BaseLayer/BoardCell.h"

Node* BoardCell::getGridNodeByTag(int number)
{
    const auto [known, isNew] = m_gridNodes.try_emplace(number, nullptr);
    if (isNew)
        known->second = squaresNode()->child(number);
    return known->second;
}

GridCell* BoardCell::getGridCellByTag(int number)
{
    const Node* holder = getGridNodeByTag(number);
    auto* square = holder ? holder->child<GridCell>(1) : nullptr;
    if (square)
        square->setIdx(number);
    return square;
}
