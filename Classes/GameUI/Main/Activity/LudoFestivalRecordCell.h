#pragma once

#include "LibZelkor/ObjectBase/LayoutCell.h"

class WinnersNet;

// A prize that the player has won in the festival.
class LudoFestivalRecordCell : public LayoutCell {
    SCREEN(LudoFestivalRecordCell)

public:
    void initWithData(const WinnersNet& prize);

private:
    void bind(LayoutBinder&) override;

    Label* m_name = nullptr;
    Label* m_amount = nullptr;
    Label* m_date = nullptr;
};
