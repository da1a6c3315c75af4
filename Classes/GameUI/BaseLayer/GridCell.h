#pragma once

#include "LibZelkor/Engine.h"
#include "stage/Node.h"

class ChessmanSprite;

// A square of the board.
class GridCell : public Node {
public:
    void removePlayerCell(ChessmanSprite*) { }
};
