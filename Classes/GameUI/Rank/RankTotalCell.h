/*
 * Declares the plainer ranking cell, whose only action is to open the player's card.
 */
#pragma once

#include "Data/RankData.h"
#include "LibZelkor/ObjectBase/LayoutCell.h"

// One of all players in a ranking.
class RankTotalCell : public LayoutCell {
    SCREEN(RankTotalCell)

public:
    void initWithData(RankData* row, int board);

private:
    void bind(LayoutBinder&) override;
    void onPlayerInfo();

    Label* m_place = nullptr;
    Label* m_name = nullptr;
    Label* m_wins = nullptr;
    Label* m_coins = nullptr;
    Sprite* m_head = nullptr;
    // Held for the click, which comes after initWithData has returned.
    RefPtr<RankData> m_row;
};
