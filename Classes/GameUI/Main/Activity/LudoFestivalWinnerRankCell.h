#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

class PlayerWinnersNet;

// One of the day's winners in the festival. The player's own row is green.
class LudoFestivalWinnerRankCell : public LayoutCell {
    SCREEN(LudoFestivalWinnerRankCell)

public:
    void initWithData(const PlayerWinnersNet& winner);

private:
    void bind(LayoutBinder&) override;

    Label* m_place = nullptr;
    Label* m_prize = nullptr;
    Label* m_name = nullptr;
};
