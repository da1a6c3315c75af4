#pragma once

#include "GameUI/BaseLayer/BoardCell.h"

#include <map>
#include <vector>

// A map of Snakes & Ladders with its hundred squares and the pieces on them.
class SnakeGameCell : public BoardCell {
    SCREEN(SnakeGameCell)

public:
    static RefPtr<SnakeGameCell> createInstance(int map); // below 1: any map

    // The way along the piece that ends on a square: points for a snake, empty for a ladder; else none.
    const std::vector<Vec2>* getSnakePointListByTag(int endSquare);
    void bite(int endSquare); // the snake that ends there
    void addPlayerCellToMap(ChessmanSprite* pawn, int playerCount); // on the start area

private:
    void bind(LayoutBinder&) override;
    const Node* squaresNode() const override { return m_mapNode; }

    Node* m_startNode = nullptr;
    Node* m_itemNode = nullptr;
    Node* m_mapNode = nullptr;
    std::map<int, std::vector<Vec2>> m_ways; // by the square where they end
};
