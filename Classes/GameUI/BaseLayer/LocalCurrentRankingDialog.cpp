/*
 * Shows the players of the running game by rank with their scores, and opens the rules from a
 * button. Scores are stored by player number while rows follow the ranking, so a row finds its
 * score through its player.
 */
#include "GameUI/BaseLayer/LocalCurrentRankingDialog.h"

#include "Constants/Events.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

void LocalCurrentRankingDialog::bind(LayoutBinder& layout)
{
    m_rows.bind(layout, "rankPlayer%dNode");
    layout.members("rankScorePlayer%dLabel", m_scores);
    layout.click("onOkay", &LocalCurrentRankingDialog::onOkay);
    layout.click("onLocalScoreInfo", &LocalCurrentRankingDialog::onLocalScoreInfo);
}

void LocalCurrentRankingDialog::onNodeLoaded()
{
    const auto& scores = GameService::getInstance()->localScores();
    const auto ranking = rankPlayers(scores);
    m_rows.show(ranking);
    // If player 3 leads, the first label gets scores[2].
    for (std::size_t row = 0; row < ranking.size(); ++row)
        m_scores[row]->setText(std::to_string(scores[std::size_t(ranking[row].player->getPlayerNum() - 1)]));
}

void LocalCurrentRankingDialog::onLocalScoreInfo()
{
    constexpr int localGames = 3;
    PlatformService::getInstance()->onEventOneByOne(events::rulesOpened, {"other", "3"});
    screens::rules(localGames);
}
