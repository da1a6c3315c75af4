#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

class ToyPawn;

// The pawns of the home screen, while they wait for company.
class MarchCell : public LayoutCell {
    SCREEN(MarchCell, "SearchMarchCell")

public:
    void cheer(); // for a moment
    void leap(); // all of them
    void onTimelineEnded(const std::string& name) override;

private:
    void bind(LayoutBinder&) override;

    std::array<ToyPawn*, 6> m_pawns{};
};
