#pragma once

#include "GameUI/BaseLayer/GridCell.h"

#include <map>

// What all boards share: squares by number. A node tagged with the number holds the square (tag 1) and the
// marks upon it, whose tags say what the square does.
class BoardCell : public LayoutCell {
public:
    Node* getGridNodeByTag(int number);
    GridCell* getGridCellByTag(int number);

protected:
    virtual const Node* squaresNode() const { return this; } // whose children the holders are

private:
    std::map<int, Node*> m_gridNodes; // each is searched once
};
