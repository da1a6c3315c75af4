#pragma once

#include "GameUI/BaseLayer/GridCell.h"

#include <map>
#include <vector>

// A map of Snakes & Ladders with its hundred squares and the pieces on them.
class SnakeGameCell : public LayoutCell {
public:
    static RefPtr<SnakeGameCell> createInstance(int map); // below 1: any map

    Node* getGridNodeByTag(int number);
    GridCell* getGridCellByTag(int number);
    // The way along the piece that ends on a square: points for a snake, empty for a ladder; none without a
    // piece.
    const std::vector<Vec2>* getSnakePointListByTag(int endSquare);
    void addPlayerCellToMap(ChessmanSprite* pawn, int playerCount); // on the start area

private:
    void bind(LayoutBinder&) override;

    Node* m_startNode = nullptr;
    Node* m_itemNode = nullptr;
    Node* m_mapNode = nullptr;
    std::map<int, Node*> m_gridNodes;
    std::map<int, std::vector<Vec2>> m_ways; // by the square where they end
};
