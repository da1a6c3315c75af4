#pragma once

#include "GameUI/WinAndLose/LocalRanking.h"
#include "LibZelkor/ObjectBase/LayoutDialog.h"

// The players of the running game on one device, by the points of this game.
class LocalCurrentRankingDialog : public LayoutDialog {
    SCREEN(LocalCurrentRankingDialog)

public:
    void onNodeLoaded() override;

private:
    void bind(LayoutBinder&) override;
    void onOkay() { removeMyFromParent(true); }
    void onLocalScoreInfo();

    RankingRows m_rows;
    std::array<Label*, 6> m_scores{};
};
