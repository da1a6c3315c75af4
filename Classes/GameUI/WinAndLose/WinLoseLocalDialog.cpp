/*
 * Shows the ranking of a series played on one device, with the points of this game beside the
 * totals. onEnter fills the table, reports the result to the statistics and asks for the
 * advertisement. Rows follow the ranking by total score, while the scores are stored by seat, so
 * showPlayers translates between the two. Both ways out first report the page as hidden.
 */
#include "GameUI/WinAndLose/WinLoseLocalDialog.h"

#include "GameUI/LoadLayer/SaveDialog.h"
#include "GameUI/WinAndLose/ResultDialog.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/GameService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Platform/StatisticsService.h"

static GameService& game() { return *GameService::getInstance(); }

void WinLoseLocalDialog::bind(LayoutBinder& layout)
{
    m_rows.bind(layout, "rank%dNode");
    layout.members("winnerRow%dSprite", m_winnerRows);
    layout.members("teamMark%dSprite", m_teamMarks);
    layout.members("rankCurrentScore%dLabel", m_scores);
    layout.members("rankTotalScore%dLabel", m_totals);
    layout.click("onBackToMenu", &WinLoseLocalDialog::onBackToMenu);
    layout.click("onContinue", &WinLoseLocalDialog::onContinue);
}

void WinLoseLocalDialog::onEnter()
{
    OpeningDialog::onEnter();
    showPlayers();
    game().statisticsSettlementLayer(PageType::Shown);
    game().statisticsSettlementWin(Won);
    game().statisticsSettlementData();
    ResultDialog::showAdvertisement();
}

void WinLoseLocalDialog::showPlayers()
{
    // Each array here has six entries, so the ranking must not have more than six players.
    const auto ranking = rankPlayers(game().localTotalScores());
    m_rows.show(ranking);
    for (std::size_t row = 0; row < ranking.size(); ++row) {
        const auto& [player, place] = ranking[row];
        const int team = player->getTeamIdx();
        // Team 0 means playing alone. Then place 1 of the series is gold, also when shared; in
        // teams it is the winning team of this game, whatever the totals say.
        m_winnerRows[row]->setVisible(team ? team == game().getWinnerTeam() : place == 1);
        m_teamMarks[row]->setVisible(team != 0);
        if (team)
            m_teamMarks[row]->setFrame(StringUtil::getGString("Board_TeamMark_%d.png", team));
        // Player numbers start at 1 and the scores at 0: player 3 has his points at index 2, in
        // whichever row he stands.
        const auto seat = std::size_t(player->getPlayerNum() - 1);
        m_scores[row]->setText("+" + std::to_string(game().localScores()[seat]));
        m_totals[row]->setText(std::to_string(game().localTotalScores()[seat]));
    }
    // back() needs at least one entry, so an empty ranking reports nothing.
    if (!ranking.empty())
        GameHelper::getInstance()->onEventLocalRank(
            ranking.back().player->getDirection(), int(ranking.size()));
}

// The table stays beneath the question whether to save: closing that leads back here.
void WinLoseLocalDialog::onBackToMenu()
{
    setIsBackKeyReleased(false);
    game().statisticsSettlementLayer(PageType::Hidden);
    SceneManager::open<SaveDialog>(true);
}

void WinLoseLocalDialog::onContinue()
{
    game().statisticsSettlementLayer(PageType::Hidden);
    game().continuePlaying();
}
