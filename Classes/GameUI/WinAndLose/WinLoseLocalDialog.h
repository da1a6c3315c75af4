#pragma once

#include "GameUI/WinAndLose/LocalRanking.h"
#include "LibZelkor/ObjectBase/OpeningDialog.h"

// The result of a Ludo game on one device: the points of this game and of the whole series. Whoever
// shares the first place has a gold row; in teams both players of the one that has won this game.
class WinLoseLocalDialog : public OpeningDialog {
    SCREEN(WinLoseLocalDialog)

public:
    void onNodeLoaded() override { closeWith("onBackToMenu"); }
    void onEnter() override;

private:
    void bind(LayoutBinder&) override;
    void showPlayers();
    void onBackToMenu();
    void onContinue();

    RankingRows m_rows;
    std::array<Node*, 6> m_winnerRows{}; // gold
    std::array<Sprite*, 6> m_teamMarks{};
    std::array<Label*, 6> m_scores{};
    std::array<Label*, 6> m_totals{};
};
